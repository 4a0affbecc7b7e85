namespace Corvel.Engine;

/// <summary>Tweens and calls along one line of time, run as one.</summary>
public sealed class TweenSequence : Tween
{
    readonly record struct Part(float Start, Tween? Tween, Action? Call);

    readonly List<Part> parts = [];
    float lastStart;
    float shown = -1;

    public TweenSequence() : base(0) => Ease = Ease.Linear;

    /// <summary>Adds a tween behind everything so far.</summary>
    public TweenSequence Append(Tween tween) => Insert(Duration, tween);

    /// <summary>Adds a tween that starts together with the last one.</summary>
    public TweenSequence Join(Tween tween) => Insert(lastStart, tween);

    public TweenSequence Insert(float start, Tween tween)
    {
        if (tween.IsEndless)
            throw new ArgumentException("What never ends has no place in a sequence; make the sequence endless.");
        tween.BecomePart();
        Add(new(start, tween, null), start + tween.Delay + tween.Duration);
        return this;
    }

    /// <summary>Waits behind everything so far.</summary>
    public TweenSequence AppendInterval(float seconds)
    {
        lastStart = Duration;
        Duration += seconds;
        return this;
    }

    public TweenSequence AppendCall(Action call)
    {
        Add(new(Duration, null, call), Duration);
        return this;
    }

    void Add(Part part, float end)
    {
        lastStart = part.Start;
        Duration = Math.Max(Duration, end);
        // Kept in order of time; what starts together stays in the order in which it was added.
        var index = parts.FindLastIndex(other => other.Start <= part.Start) + 1;
        parts.Insert(index, part);
    }

    protected override void Begin() { }

    protected override void Stopped()
    {
        foreach (var part in parts) part.Tween?.Kill();
    }

    protected override void Show(float time)
    {
        time = PartAt(time) * Duration;
        if (time < shown)
        {
            // Backwards, so that what several tweens changed ends as it was before the first.
            for (var i = parts.Count - 1; i >= 0; i--) parts[i].Tween?.Rewind();
            shown = -1;
        }
        foreach (var part in parts)
        {
            if (part.Start > time) break;
            if (part.Tween is { } tween) tween.DriveTo(time - part.Start);
            else if (shown < part.Start) part.Call!();
        }
        shown = time;
    }
}
