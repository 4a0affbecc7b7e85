namespace Corvel.Engine;

using System.Collections.Concurrent;
using System.Reflection;

/// <summary>
/// Which components take part in which phase of a frame. Only those that override a phase's callback are listed, so
/// a scene at rest costs nothing. Components may come and go while a phase runs: newcomers wait for the next frame.
/// </summary>
sealed class Phases
{
    public const int Count = (int)Callback.BeforeDraw + 1;

    static readonly ConcurrentDictionary<Type, bool[]> Overrides = new();

    readonly List<Component?>[] members = [.. Enumerable.Range(0, Count).Select(_ => new List<Component?>())];
    readonly int[] gaps = new int[Count];
    readonly List<Component> starting = [];
    readonly List<Component> startingNow = [];

    public void Add(Component component)
    {
        if (!component.HasStarted) starting.Add(component);
        var overrides = Overrides.GetOrAdd(component.GetType(), FindOverrides);
        for (var phase = 0; phase < Count; phase++)
        {
            if (!overrides[phase]) continue;
            component.PhaseSlots[phase] = members[phase].Count;
            members[phase].Add(component);
        }
    }

    public void Remove(Component component)
    {
        for (var phase = 0; phase < Count; phase++)
        {
            var slot = component.PhaseSlots[phase];
            if (slot < 0) continue;
            members[phase][slot] = null;
            component.PhaseSlots[phase] = -1;
            gaps[phase]++;
        }
    }

    /// <summary>Starts what was enabled since the last frame; what a start enables starts in the same go.</summary>
    public void RunStarts()
    {
        while (starting.Count > 0)
        {
            startingNow.AddRange(starting);
            starting.Clear();
            foreach (var component in startingNow)
            {
                if (component.HasStarted || !component.IsWorking) continue;
                component.HasStarted = true;
                using var work = Work.Begin(WorkKind.Starting, component);
                component.Run(Callback.Start);
            }
            startingNow.Clear();
        }
    }

    public void Run(Callback callback)
    {
        var phase = (int)callback;
        var list = members[phase];
        var count = list.Count;
        for (var i = 0; i < count; i++)
        {
            if (list[i] is not { HasStarted: true, IsAlive: true } component) continue;
            using var work = Work.Begin(WorkKind.Updating, component);
            component.Run(callback);
        }
        if (gaps[phase] > 0) CloseGaps(phase);
    }

    void CloseGaps(int phase)
    {
        var list = members[phase];
        var free = 0;
        for (var i = 0; i < list.Count; i++)
        {
            if (list[i] is not { } component) continue;
            component.PhaseSlots[phase] = free;
            list[free++] = component;
        }
        list.RemoveRange(free, list.Count - free);
        gaps[phase] = 0;
    }

    static bool[] FindOverrides(Type type)
    {
        var found = new bool[Count];
        for (var phase = 0; phase < Count; phase++)
        {
            var method = type.GetMethod($"On{(Callback)phase}", BindingFlags.Instance | BindingFlags.NonPublic, []);
            found[phase] = method!.DeclaringType != typeof(Component);
        }
        return found;
    }
}
