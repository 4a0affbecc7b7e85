namespace Corvel.Engine;

/// <summary>The objects whose layout has to be worked out before the next picture.</summary>
sealed class LayoutQueue
{
    /// <summary>A layout that still changes after so many turns would never come to rest.</summary>
    const int MostTurns = 8;

    readonly List<SceneObject> waiting = [], now = [];

    public bool IsRunning { get; private set; }

    public void Add(SceneObject changed)
    {
        var top = changed;
        for (var place = changed; place is not null; place = place.Parent)
        {
            if (place.Get<ILayoutController>() is not null) top = place;
            else if (place != changed) break;
        }
        if (!waiting.Contains(top)) waiting.Add(top);
    }

    public void Run()
    {
        using var work = Work.Begin(WorkKind.LayingOut);
        IsRunning = true;
        for (var turn = 0; waiting.Count > 0 && turn < MostTurns; turn++)
        {
            now.AddRange(waiting);
            waiting.Clear();
            foreach (var place in now)
                if (place is { IsAlive: true, ActiveInTree: true }) Layout.RebuildNow(place);
            now.Clear();
        }
        waiting.Clear();
        IsRunning = false;
    }
}
