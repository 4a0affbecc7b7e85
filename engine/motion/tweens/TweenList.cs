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

    /// <summary>Does something while all that is about to change below an object has done so.</summary>
    public void Foresee(SceneObject place, Action look)
    {
        var ways = new Stack<Action>();
        foreach (var tween in running)
            if (tween.Place is { } changed && IsBelow(place, changed) && tween.Foresee() is { } back) ways.Push(back);
        look();
        foreach (var back in ways) back();
    }

    static bool IsBelow(SceneObject place, SceneObject? thing)
    {
        while (thing is not null && thing != place) thing = thing.Parent;
        return thing is not null;
    }

    public void Advance()
    {
        // By index: callbacks start and stop others.
        var count = running.Count;
        for (var i = 0; i < count && i < running.Count; i++)
            if (running[i].IsActive) running[i].Advance(clock);
        if (count > 0) running.RemoveAll(static tween => !tween.IsActive);
    }
}
