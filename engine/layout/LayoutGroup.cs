namespace Corvel.Engine;

using System.Numerics;

/// <summary>Lays out the children of its object.</summary>
public abstract class LayoutGroup : Component, ILayoutController, ILayoutSize
{
    readonly List<Rectangle> children = [];

    /// <summary>Free room between the edges and the children.</summary>
    public Padding Padding { get; set => Change(ref field, value); }

    /// <summary>Where the children stand in the room that they leave free: 0,0 is the lower left, 0.5 0.5 the middle.</summary>
    public Vector2 Align { get; set => Change(ref field, value); } = new(0, 1);

    public Rectangle Rectangle => Owner.GetOrAdd<Rectangle>();

    /// <summary>The children that take part, in their order.</summary>
    protected IReadOnlyList<Rectangle> Children
    {
        get
        {
            children.Clear();
            for (var i = 0; i < Owner.Children.Count; i++)
            {
                var child = Owner.Children[i];
                if (child.ActiveSelf && child.IsAlive && child.Get<LayoutElement>() is not { IgnoreLayout: true })
                    children.Add(child.GetOrAdd<Rectangle>());
            }
            return children;
        }
    }

    public virtual float Min(int axis) => Preferred(axis);

    public abstract float Preferred(int axis);

    internal abstract void Arrange(int axis);

    protected float Edges(int axis) => axis == 0 ? Padding.Horizontal : Padding.Vertical;

    /// <summary>Where a row of things begins that leaves some room free, counted from the left or from the top.</summary>
    protected float StartOf(int axis, float free) => axis == 0 ? Padding.Left + free * Align.X : Padding.Top + free * (1 - Align.Y);

    protected static float SizeOf(Rectangle child, int axis) => axis == 0 ? child.Width * child.Owner.LocalScale.X : child.Height * child.Owner.LocalScale.Y;

    /// <summary>Places a child along one axis and keeps the other. One that keeps its size and is drawn smaller begins where one of that size would.</summary>
    protected static void Place(Rectangle child, int axis, float start, float? size)
    {
        var wanted = child.Size;
        var (left, top, scale) = (child.LeftFromParent, child.TopFromParent, child.Owner.LocalScale);
        if (axis == 0) (left, wanted.X) = (size is null ? start - wanted.X * child.Pivot.X * (1 - scale.X) : start, size ?? wanted.X);
        else (top, wanted.Y) = (size is null ? start - wanted.Y * (1 - child.Pivot.Y) * (1 - scale.Y) : start, size ?? wanted.Y);
        child.PlaceFromTop(left, top, wanted);
    }

    protected void Change<T>(ref T field, T value)
    {
        field = value;
        Layout.MarkDirty(Owner);
    }

    protected override void OnEnabled() => Layout.MarkDirty(Owner);

    protected override void OnRectangleChanged()
    {
        if (!Layout.IsRebuilding) Layout.MarkDirty(Owner);
    }
}
