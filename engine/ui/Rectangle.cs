namespace Corvel.Engine;

using System.Numerics;

/// <summary>
/// Gives an object a rectangle that hangs on its parent's: the anchors are points of the parent (0,0 lower left to 1,1 upper
/// right), the pivot is the own point that stands at <see cref="AnchoredPosition"/> from them and that the object turns about.
/// </summary>
public sealed class Rectangle : Component
{
    Vector2 anchorMin = new(.5f), anchorMax = new(.5f), pivot = new(.5f), sizeDelta = new(100), position;

    /// <summary>Where the object stood when the distance from the anchors was last worked out: who moved it since, moved the rectangle.</summary>
    Vector2 applied;
    Vector2 size;

    public Vector2 AnchorMin { get => anchorMin; set => Change(ref anchorMin, value); }

    public Vector2 AnchorMax { get => anchorMax; set => Change(ref anchorMax, value); }

    public Vector2 Pivot { get => pivot; set => Change(ref pivot, value); }

    /// <summary>How much larger the rectangle is than the room between its anchors.</summary>
    public Vector2 SizeDelta { get => sizeDelta; set => Change(ref sizeDelta, value); }

    /// <summary>From the anchors' point to the pivot.</summary>
    public Vector2 AnchoredPosition
    {
        get => position + Place - applied;
        set
        {
            (position, applied) = (value, Place);
            Refresh();
        }
    }

    /// <summary>From the lower left anchor to the lower left corner.</summary>
    [NotCopied]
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
    [NotCopied]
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
    [NotCopied]
    public Vector2 Size
    {
        get => HasWoken ? size : (anchorMax - anchorMin) * ParentSize + sizeDelta;
        set => SizeDelta = value - (anchorMax - anchorMin) * ParentSize;
    }

    [NotCopied]
    public float Width { get => Size.X; set => Size = new(value, Size.Y); }

    [NotCopied]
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

    /// <summary>Where a point of the screen lies on this rectangle's plane, as the object itself sees it.</summary>
    public Vector2 FromScreen(Vector2 screenPoint) =>
        Owner.InParents<Canvas>() is { } canvas ? Vector3.Transform(canvas.ToWorld(screenPoint), Owner.WorldToLocal) is var place ? new(place.X, place.Y) : default : screenPoint;

    /// <summary>A point of the screen lies on the rectangle.</summary>
    public bool Covers(Vector2 screenPoint) => Rect.Contains(FromScreen(screenPoint));

    /// <summary>Fills the parent, less a margin on every side.</summary>
    public void Stretch(Padding margin = default)
    {
        (AnchorMin, AnchorMax) = (Vector2.Zero, Vector2.One);
        OffsetMin = new(margin.Left, margin.Bottom);
        OffsetMax = new(-margin.Right, -margin.Top);
    }

    /// <summary>From the parent's left edge to the own one.</summary>
    internal float LeftFromParent => Place.X + Rect.X - (Parent?.Rect.X ?? 0);

    /// <summary>From the parent's upper edge down to the own one.</summary>
    internal float TopFromParent => (Parent?.Rect.YMax ?? 0) - Place.Y - Rect.YMax;

    /// <summary>Puts the upper left corner at a point measured from the parent's, as rows and columns do.</summary>
    internal void PlaceFromTop(float left, float top, Vector2 wanted)
    {
        (anchorMin, anchorMax) = (new(0, 1), new(0, 1));
        sizeDelta = wanted;
        AnchoredPosition = new(left + wanted.X * pivot.X, -top - wanted.Y * (1 - pivot.Y));
    }

    protected override void OnWake() => Refresh();

    protected override void OnParentChanged() => Refresh();

    protected override void OnEnabled() => TellLayout();

    protected override void OnDisabled() => TellLayout();

    Vector2 Place => new(Owner.LocalPosition.X, Owner.LocalPosition.Y);

    Vector2 ParentSize => Parent?.Size ?? Vector2.Zero;

    void Change(ref Vector2 field, Vector2 value)
    {
        if (field == value) return;
        field = value;
        Refresh();
    }

    /// <summary>Takes its place on the parent. An object that never woke keeps its numbers until then.</summary>
    internal void Refresh()
    {
        if (!HasWoken) return;
        position = AnchoredPosition;
        var room = Parent?.Rect ?? default;
        var between = (anchorMax - anchorMin) * room.Size;
        var next = between + sizeDelta;
        var resized = next != size;
        size = next;
        applied = room.Min + anchorMin * room.Size + between * pivot + position;
        Owner.LocalPosition = new(applied, Owner.LocalPosition.Z);
        if (resized) TellResized();
    }

    void TellLayout()
    {
        if (Owner.Parent is { } parent && !Layout.IsRebuilding) Layout.MarkDirty(parent);
    }

    void TellResized()
    {
        TellLayout();
        for (var i = 0; i < Owner.Children.Count; i++) Owner.Children[i].Get<Rectangle>()?.Refresh();
        for (var i = 0; i < Owner.Components.Count; i++)
            if (Owner.Components[i] is { HasWoken: true } component) component.Run(Callback.RectangleChanged);
    }
}
