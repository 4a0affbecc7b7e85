namespace Corvel.Engine;

using System.Numerics;

/// <summary>Shows which part of a list is seen, and moves the list when its thumb is dragged. 1 is the top.</summary>
public sealed class ScrollBar : Widget, IPointerDown, IDrag
{
    float shown = 1;

    public Rectangle? Thumb { get; set; }

    /// <summary>How much of the whole is seen.</summary>
    public float Size { get; set => Change(ref field, Math.Clamp(value, .05f, 1)); } = 1;

    public float Value
    {
        get => shown;
        set
        {
            value = Math.Clamp(value, 0, 1);
            if (shown == value) return;
            ShowValue(value);
            Changed?.Invoke(value);
        }
    }

    public event Action<float>? Changed;

    void IPointerDown.OnPointerDown(PointerEvent touch) => Follow(touch);

    void IDrag.OnDrag(PointerEvent touch) => Follow(touch);

    protected override void OnEnabled() => Show();

    void Follow(PointerEvent touch)
    {
        if (!CanAnswer || Size >= 1 || Owner.InParents<Canvas>() is not { } canvas || Owner.Get<Rectangle>() is not { } rectangle)
            return;
        var place = Vector3.Transform(canvas.ToWorld(touch.Position), Owner.WorldToLocal).Y - rectangle.Rect.Y;
        Value = (place / rectangle.Height - Size / 2) / (1 - Size);
    }

    /// <summary>Follows the list without moving it.</summary>
    internal void ShowValue(float value)
    {
        shown = Math.Clamp(value, 0, 1);
        Show();
    }

    void Change(ref float field, float next)
    {
        field = next;
        Show();
    }

    void Show()
    {
        if (Thumb is null) return;
        var foot = (1 - Size) * shown;
        (Thumb.AnchorMin, Thumb.AnchorMax) = (new(0, foot), new(1, foot + Size));
    }
}
