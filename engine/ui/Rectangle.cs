namespace Corvel.Engine;

using System.Numerics;

/// <summary>
/// Gives an object a rectangle that hangs on its parent's: the anchors are points of the parent (0,0 lower left to 1,1 upper
/// right), the pivot is the own point that stands at <see cref="AnchoredPosition"/> from them and that the object turns about.
/// </summary>
public sealed class Rectangle : Component
{
    Vector2 anchorMin = new(.5f), anchorMax = new(.5f), pivot = new(.5f), sizeDelta = new(100), position;
    Vector2 applied, size;
    bool fresh;

    public Vector2 AnchorMin { get => anchorMin; set => Change(ref anchorMin, value); }

    public Vector2 AnchorMax { get => anchorMax; set => Change(ref anchorMax, value); }

    public Vector2 Pivot { get => pivot; set => Change(ref pivot, value); }

    /// <summary>How much larger the rectangle is than the room between its anchors.</summary>
    public Vector2 SizeDelta { get => sizeDelta; set => Change(ref sizeDelta, value); }

    /// <summary>From the anchors' point to the pivot.</summary>
    public Vector2 AnchoredPosition
    {
        get
        {
            TakeMoves();
            return position;
        }
        set
        {
            TakeMoves();
            Change(ref position, value);
        }
    }

    /// <summary>From the lower left anchor to the lower left corner.</summary>
    public Vector2 OffsetMin
    {
        get => AnchoredPosition - sizeDelta * pivot;
        set
        {
            var change = value - OffsetMin;
            SizeDelta -= change;
            AnchoredPosition += change * (Vector2.One - pivot);
        }
    }

    /// <summary>From the upper right anchor to the upper right corner.</summary>
    public Vector2 OffsetMax
    {
        get => AnchoredPosition + sizeDelta * (Vector2.One - pivot);
        set
        {
            var change = value - OffsetMax;
            SizeDelta += change;
            AnchoredPosition += change * pivot;
        }
    }

    /// <summary>The rectangle as the object itself sees it: the pivot is at 0,0.</summary>
    public Rect Rect
    {
        get
        {
            var now = Size;
            return new(-now.X * pivot.X, -now.Y * pivot.Y, now.X, now.Y);
        }
    }

    /// <summary>Width and height. Setting them keeps the anchors.</summary>
    public Vector2 Size
    {
        get
        {
            if (!fresh) Refresh();
            return size;
        }
        set => SizeDelta = value - (anchorMax - anchorMin) * ParentSize;
    }

    public float Width { get => Size.X; set => Size = new(value, Size.Y); }

    public float Height { get => Size.Y; set => Size = new(Size.X, value); }

    /// <summary>The rectangle that this one hangs on.</summary>
    public Rectangle? Parent => Owner.Parent?.Get<Rectangle>();

    /// <summary>Lower left, upper left, upper right, lower right, in the world.</summary>
    public void GetWorldCorners(Span<Vector3> corners)
    {
        var (rect, matrix) = (Rect, Owner.WorldMatrix);
        corners[0] = Vector3.Transform(new(rect.X, rect.Y, 0), matrix);
        corners[1] = Vector3.Transform(new(rect.X, rect.YMax, 0), matrix);
        corners[2] = Vector3.Transform(new(rect.XMax, rect.YMax, 0), matrix);
        corners[3] = Vector3.Transform(new(rect.XMax, rect.Y, 0), matrix);
    }

    /// <summary>Fills the parent, less a margin on every side.</summary>
    public void Stretch(Padding margin = default)
    {
        (AnchorMin, AnchorMax) = (Vector2.Zero, Vector2.One);
        OffsetMin = new(margin.Left, margin.Bottom);
        OffsetMax = new(-margin.Right, -margin.Top);
    }

    /// <summary>Puts the lower left corner at a point measured from the parent's upper left one, as rows and columns do.</summary>
    internal void PlaceFromTop(float left, float top, Vector2 wanted)
    {
        TakeMoves();
        (anchorMin, anchorMax) = (new(0, 1), new(0, 1));
        position = new(left + wanted.X * pivot.X, -top - wanted.Y * (1 - pivot.Y));
        sizeDelta = wanted;
        Refresh();
    }

    protected override void OnWake() => Refresh();

    protected override void OnParentChanged()
    {
        // Moves that kept the world placement are meant: they become the new distance from the anchors.
        TakeMoves();
        Refresh();
    }

    Vector2 ParentSize => Parent?.Size ?? Vector2.Zero;

    void Change(ref Vector2 field, Vector2 value)
    {
        if (fresh && field == value) return;
        TakeMoves();
        field = value;
        Refresh();
    }

    /// <summary>Whoever moved the object itself has moved the rectangle, too.</summary>
    void TakeMoves()
    {
        if (!fresh) return;
        var now = Owner.LocalPosition;
        position += new Vector2(now.X, now.Y) - applied;
        applied = new(now.X, now.Y);
    }

    internal void Refresh()
    {
        var parent = Parent;
        var room = parent?.Rect ?? default;
        var between = (anchorMax - anchorMin) * room.Size;
        var next = between + sizeDelta;
        var anchor = parent is null ? Vector2.Zero : room.Min + anchorMin * room.Size + between * pivot;
        var resized = !fresh || next != size;
        (size, applied, fresh) = (next, anchor + position, true);
        Owner.LocalPosition = new(applied, Owner.LocalPosition.Z);
        if (!resized) return;
        foreach (var child in Owner.Children)
            if (child.Get<Rectangle>() is { fresh: true } below)
            {
                below.TakeMoves();
                below.Refresh();
            }
        foreach (var component in Owner.Components)
            if (component.HasWoken)
                component.Run(Callback.RectangleChanged);
    }
}
