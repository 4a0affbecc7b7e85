namespace Corvel.UI;

using System.Numerics;

/// <summary>
/// One panel of the tooltips: it grows out of the thing that it explains, upwards where there is room, and stays inside the screen.
/// </summary>
public sealed class TooltipOverlayItem : Component
{
    public const int NotActiveId = -1;

    const float AnimationDuration = .35f;

    /// <summary>What stays free between a box and the edge of the screen, and between its corner and its tail.</summary>
    const float Margin = 30, Corner = 56;

    CanvasGroup _canvasGroup = null!;
    float _distance, _tailReach;
    Tween? _currentTweener;

    /// <summary>The tooltip that is shown; each has an id of its own.</summary>
    public int Id { get; private set; } = NotActiveId;

    /// <summary>The visible box, which stands on the place that it points at.</summary>
    public Rectangle BottomPanel { get; set; } = null!;

    /// <summary>Keeps pointing at the thing when the box has to move aside.</summary>
    public Rectangle Tail { get; set; } = null!;

    public bool IsShowing => Id != NotActiveId;

    public void Open(int id, Vector3 worldPosition)
    {
        Id = id;
        Owner.SetActive(true);
        Owner.WorldPosition = worldPosition;
        var place = Owner.Get<Rectangle>()!;
        var way = GetWayInside(place.AnchoredPosition, BottomPanel.Size + new Vector2(0, _distance), place.Parent!.Size - new Vector2(2 * Margin));
        Stand(isAbove: way.Y == 0);
        way.Y = 0;
        place.AnchoredPosition += way;
        var reach = BottomPanel.Width / 2 - Corner;
        Tail.AnchoredPosition = Tail.AnchoredPosition with { X = Math.Clamp(-way.X, -reach, reach) };
        Fade(1);
    }

    /// <returns>Whether there was anything to close.</returns>
    public bool Close()
    {
        if (!IsShowing) return false;
        Id = NotActiveId;
        Fade(0);
        return true;
    }

    /// <summary>How far a box must move to end within the area, whose middle is the origin. Its lower edge is never outside.</summary>
    public static Vector2 GetWayInside(Vector2 position, Vector2 box, Vector2 area)
    {
        var (right, left) = (position.X + box.X / 2 - area.X / 2, position.X - box.X / 2 + area.X / 2);
        return new(right > 0 ? -right : left < 0 ? -left : 0, -Math.Max(0, position.Y + box.Y - area.Y / 2));
    }

    protected override void OnWake()
    {
        (_distance, _tailReach) = (BottomPanel.AnchoredPosition.Y, Tail.AnchoredPosition.Y);
        _canvasGroup = this.GetRequired<CanvasGroup>();
        _canvasGroup.Alpha = 0;
    }

    void Stand(bool isAbove)
    {
        BottomPanel.Pivot = new(.5f, isAbove ? 0 : 1);
        BottomPanel.AnchoredPosition = BottomPanel.AnchoredPosition with { Y = isAbove ? _distance : -_distance };
        Tail.AnchorMin = Tail.AnchorMax = new(.5f, isAbove ? 0 : 1);
        Tail.AnchoredPosition = new(0, isAbove ? _tailReach : -_tailReach);
        Tail.Owner.LocalScale = new(1, isAbove ? 1 : -1, 1);
    }

    void Fade(float to)
    {
        _currentTweener?.Kill();
        _currentTweener = Tweens.Value(() => _canvasGroup.Alpha, value =>
        {
            _canvasGroup.Alpha = value;
            Owner.LocalScale = new(.6f + .4f * value);
        }, to, AnimationDuration);
        if (to == 0) _currentTweener.OnComplete = () => Owner.SetActive(false);
    }
}
