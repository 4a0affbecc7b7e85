namespace Corvel.Engine;

using System.Numerics;

/// <summary>Sets a number by dragging a knob, or only shows it.</summary>
public sealed class Slider : Widget, IPointerDown, IPointerUp, IDrag, IEndDrag
{
    float value, valueBefore;

    public float Min { get; set => Change(ref field, value); }

    public float Max { get; set => Change(ref field, value); } = 1;

    /// <summary>Only whole numbers.</summary>
    public bool Whole { get; set; }

    /// <summary>It runs from below to above.</summary>
    public bool Upright { get; set; }

    /// <summary>Follows the value; its anchors are moved.</summary>
    public Rectangle? Knob { get; set; }

    /// <summary>Reaches from the start to the value.</summary>
    public Rectangle? Fill { get; set => Change(ref field, value); }

    /// <summary>How long the filling is at least, as soon as there is anything to show.</summary>
    public float LeastFill { get; set => Change(ref field, value); }

    /// <summary>How much of it is filled at most while anything is missing, so that nearly full does not look full.</summary>
    public float MostFill { get; set => Change(ref field, value); } = 1;

    public float Value
    {
        get => value;
        set
        {
            var next = HasWoken ? Fit(value) : value;
            if (next == this.value) return;
            SetSilently(next);
            Changed?.Invoke(next);
        }
    }

    /// <summary>The value as a part of the way from <see cref="Min"/> to <see cref="Max"/>.</summary>
    [NotCopied]
    public float Part
    {
        get => Max == Min ? 0 : (value - Min) / (Max - Min);
        set => Value = Min + (Max - Min) * value;
    }

    public event Action<float>? Changed;

    /// <summary>The finger has left the knob.</summary>
    public event Action<float>? DragEnded;

    public void SetSilently(float next)
    {
        // Until it wakes, its ends may still be read from a template.
        value = HasWoken ? Fit(next) : next;
        Show();
    }

    void IPointerDown.OnPointerDown(PointerEvent touch)
    {
        valueBefore = value;
        Follow(touch);
    }

    /// <summary>A finger that only came to move the page has changed nothing.</summary>
    void IPointerUp.OnPointerUp(PointerEvent touch)
    {
        if (touch.IsDragging && touch.Dragged != Owner && CanAnswer) Value = valueBefore;
    }

    bool IDrag.Follows(Vector2 way) => MathF.Abs(way.Y) > MathF.Abs(way.X) == Upright;

    void IDrag.OnDrag(PointerEvent touch) => Follow(touch);

    void IEndDrag.OnEndDrag(PointerEvent touch)
    {
        if (CanAnswer) DragEnded?.Invoke(value);
    }

    protected override void OnEnabled() => SetSilently(value);

    void Follow(PointerEvent touch)
    {
        if (!CanAnswer || Knob is null || Owner.InParents<Canvas>() is not { } canvas || Owner.Get<Rectangle>() is not { } rectangle)
            return;
        var place = Vector3.Transform(canvas.ToWorld(touch.Position), Owner.WorldToLocal);
        var area = rectangle.Rect;
        Part = Math.Clamp(Upright ? (place.Y - area.Y) / area.Height : (place.X - area.X) / area.Width, 0, 1);
    }

    float Fit(float wanted)
    {
        if (Whole) wanted = MathF.Round(wanted);
        return Math.Clamp(wanted, Math.Min(Min, Max), Math.Max(Min, Max));
    }

    void Show()
    {
        var part = Part;
        if (Knob is not null)
            (Knob.AnchorMin, Knob.AnchorMax) = Upright ? (new Vector2(.5f, part), new Vector2(.5f, part)) : (new(part, .5f), new(part, .5f));
        if (Fill is null) return;
        if (part > 0 && LeastFill > 0 && Fill.Parent is { } room)
            part = Math.Max(part, Math.Min(LeastFill / (Upright ? room.Height : room.Width), 1));
        if (part < 1) part = Math.Min(part, MostFill);
        Fill.AnchorMax = Upright ? Fill.AnchorMax with { Y = part } : Fill.AnchorMax with { X = part };
    }

    void Change<T>(ref T field, T next)
    {
        field = next;
        SetSilently(value);
    }
}
