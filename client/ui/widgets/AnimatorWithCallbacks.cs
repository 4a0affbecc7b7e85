namespace Corvel.Common;

using Corvel.Engine;

/// <summary>Lets code wait for an animation: its clip calls <see cref="AnimationDone"/> at the moment that its maker chose.</summary>
public class AnimatorWithCallbacks : Component
{
    const int LongestAnimation = 10;

    TaskCompletionSource? _animationDone;

    /// <summary>None: the one on the same object.</summary>
    public Animator? Animator { get; set; }

    public Task ShowAsync() => TriggerAndExpectCallbackAsync("Show");

    public Task TriggerAndExpectCallbackAsync(string triggerName)
    {
        (Animator ?? Get<Animator>())!.SetTrigger(triggerName);
        return WaitForCallbackAsync();
    }

    /// <exception cref="InvalidOperationException">The animation does not tell that it has ended.</exception>
    public async Task WaitForCallbackAsync()
    {
        var done = _animationDone = new();
        using var stop = new CancellationTokenSource();
        if (await Task.WhenAny(done.Task, Loop.Seconds(LongestAnimation, stop.Token)) != done.Task)
            throw new InvalidOperationException($"Animator {Owner.Name} didn't call AnimationDone function for more than {LongestAnimation} seconds.");
        stop.Cancel();
    }

    public void AnimationDone() => _animationDone?.TrySetResult();
}
