namespace Corvel.Common;

/// <summary>Plays an animation whose clip says itself when it is over, by calling <see cref="AnimationDone"/>.</summary>
public class AnimatorWithCallbacks : Component
{
    const float TimeoutSec = 10;

    [Setting] protected Animator? _animator;
    TaskCompletionSource _done = new();

    public Task ShowAsync(CancellationToken cancelToken = default) => TriggerAndExpectCallbackAsync("Show", cancelToken);

    public Task TriggerAndExpectCallbackAsync(string triggerName, CancellationToken cancelToken = default)
    {
        _animator!.SetTrigger(triggerName);
        return WaitForCallbackAsync(cancelToken);
    }

    /// <summary>Goes on after a while even if the clip says nothing, so that no banner can hold up a battle.</summary>
    public async Task WaitForCallbackAsync(CancellationToken cancelToken = default)
    {
        if (_done.Task.IsCompleted) _done = new();
        var done = _done.Task;
        var patience = AsyncUtilities.TryWaitForConditionAsync(() => done.IsCompleted || !IsAlive, cancelToken, TimeoutSec);
        if (await Task.WhenAny(done, patience) == patience && !await patience)
            Log.Error($"Animator {Owner.Name} didn't call AnimationDone function for more than {TimeoutSec} seconds.");
    }

    /// <summary>Called by the clip.</summary>
    public void AnimationDone() => _done.TrySetResult();
}
