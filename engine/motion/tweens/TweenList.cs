namespace Corvel.Engine;

/// <summary>The tweens that the frames drive.</summary>
sealed class TweenList(Clock clock)
{
    readonly List<Tween> running = [];

    public IReadOnlyList<Tween> Running => running;

    public void Add(Tween tween)
    {
        if (!running.Contains(tween)) running.Add(tween);
    }

    public void Remove(Tween tween) => running.Remove(tween);

    public void Advance()
    {
        // By index: callbacks start and stop others.
        var count = running.Count;
        for (var i = 0; i < count && i < running.Count; i++)
            if (running[i].IsActive) running[i].Advance(clock);
        if (count > 0) running.RemoveAll(static tween => !tween.IsActive);
    }
}
