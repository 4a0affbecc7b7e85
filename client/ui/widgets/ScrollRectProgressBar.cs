namespace Corvel.UI;

using System.Numerics;

/// <summary>Fills a bar beside a column of milestones, up to one of them or to a point on the way to the next.</summary>
public sealed class ScrollRectProgressBar : Component
{
    Tween? _motion;

    public ProgressDirection ProgressDirection { get; set; }

    public MilestoneAlignment MilestoneAlignment { get; set; }

    /// <summary>The column's lower padding is a part of its height.</summary>
    public bool BottomPadding { get; set; }

    /// <summary>The column's upper padding is a part of its height.</summary>
    public bool TopPadding { get; set; }

    /// <summary>In seconds.</summary>
    public float AnimationTime { get; set; } = 1;

    /// <summary>The column of milestones.</summary>
    public GridLayout? ContentLayoutGroup { get; set; }

    /// <summary>The fill; its lower or its upper edge moves.</summary>
    public Rectangle? ProgressBarDynamicRect { get; set; }

    GridLayout Column => ContentLayoutGroup!;

    /// <param name="milestone">The one to reach.</param>
    public void SetProgressByMilestone(int milestone, int count, bool animated)
    {
        var length = LengthTo(milestone, count);
        if (ProgressDirection == ProgressDirection.BottomToTop) PlaceEdge(length + Column.Padding.Bottom, animated);
        else PlaceEdge(-(length + Column.Padding.Top), animated);
    }

    /// <param name="milestone">The next one to reach.</param>
    /// <param name="reached">What the milestone before asked for.</param>
    /// <param name="target">What the next one asks for.</param>
    /// <param name="last">What the last one asks for; more than that adds nothing.</param>
    public void SetProgressByTokens(int milestone, int count, float reached, float target, float held, float last)
    {
        var part = target <= reached ? 1 : Math.Clamp((Math.Min(last, held) - reached) / (target - reached), 0, 1);
        var missing = (1 - part) * Column.CellSize.Y;
        PlaceLowerEdge(-(Math.Max(0, LengthTo(milestone, count) - missing) + Column.Padding.Top), animated: false);
    }

    protected override void OnWake()
    {
        if (ContentLayoutGroup is null) throw Missing(nameof(ContentLayoutGroup), nameof(GridLayout));
        if (ProgressBarDynamicRect is null) throw Missing(nameof(ProgressBarDynamicRect), nameof(Rectangle));
    }

    protected override void OnDestroyed() => _motion?.Kill();

    float LengthTo(int milestone, int count) => TotalHeight(count) / count * (milestone + (MilestoneAlignment == MilestoneAlignment.Middle ? .5f : 0));

    float TotalHeight(int count) =>
        Column.Spacing.Y * (count - 1) + Column.CellSize.Y * count + (BottomPadding ? Column.Padding.Bottom : 0) + (TopPadding ? Column.Padding.Top : 0);

    void PlaceEdge(float place, bool animated)
    {
        if (ProgressDirection == ProgressDirection.TopToBottom) PlaceLowerEdge(place, animated);
        else Place(() => ProgressBarDynamicRect!.OffsetMax, offset => ProgressBarDynamicRect!.OffsetMax = offset, place, animated);
    }

    void PlaceLowerEdge(float place, bool animated) =>
        Place(() => ProgressBarDynamicRect!.OffsetMin, offset => ProgressBarDynamicRect!.OffsetMin = offset, place, animated);

    /// <summary>Starts from where a motion before has come.</summary>
    void Place(Func<Vector2> get, Action<Vector2> set, float place, bool animated)
    {
        _motion?.Kill();
        var target = get() with { Y = place };
        if (animated) _motion = Tweens.Value(get, set, target, AnimationTime);
        else set(target);
    }

    InvalidOperationException Missing(string field, string type) => new($"{field} of type {type} is missing on {Owner.Name}.");
}

public enum ProgressDirection
{
    TopToBottom = 0,
    BottomToTop = 1,
}

/// <summary>Where in its cell a milestone is reached.</summary>
public enum MilestoneAlignment
{
    Undefined = 0,
    Middle = 1,
}
