namespace Corvel.Engine;

/// <summary>Lays out children one after the other.</summary>
public abstract class StackLayout : LayoutGroup
{
    /// <summary>Room between two neighbours.</summary>
    public float Spacing { get; set => Change(ref field, value); }

    /// <summary>Children get the width that they want, instead of the one that they have.</summary>
    public bool ControlWidth { get; set => Change(ref field, value); }

    public bool ControlHeight { get; set => Change(ref field, value); }

    /// <summary>Children share the width that is left over, whether they ask for it or not.</summary>
    public bool ExpandWidth { get; set => Change(ref field, value); }

    public bool ExpandHeight { get; set => Change(ref field, value); }

    /// <summary>The last child comes first.</summary>
    public bool Reversed { get; set => Change(ref field, value); }

    /// <summary>The axis along which the children follow each other.</summary>
    private protected abstract int Along { get; }

    public override float Preferred(int axis)
    {
        var (sum, largest, children) = (0f, 0f, Children);
        for (var i = 0; i < children.Count; i++)
        {
            var wanted = Controls(axis) ? Layout.PreferredOf(children[i].Owner, axis) : SizeOf(children[i], axis);
            sum += wanted + (i > 0 ? Spacing : 0);
            largest = Math.Max(largest, wanted);
        }
        return Edges(axis) + (axis == Along ? sum : largest);
    }

    internal override void Arrange(int axis)
    {
        if (axis == Along) ArrangeAlong(axis);
        else ArrangeAcross(axis);
    }

    bool Controls(int axis) => axis == 0 ? ControlWidth : ControlHeight;

    bool Expands(int axis) => axis == 0 ? ExpandWidth : ExpandHeight;

    float Room(int axis) => (axis == 0 ? Rectangle.Width : Rectangle.Height) - Edges(axis);

    void ArrangeAlong(int axis)
    {
        var children = Children;
        var (room, wanted, flexible) = (Room(axis), Preferred(axis) - Edges(axis), 0f);
        for (var i = 0; i < children.Count; i++) flexible += FlexibleOf(children[i], axis);
        var left = room - wanted;
        var place = StartOf(axis, left > 0 && flexible > 0 ? 0 : left);
        for (var i = 0; i < children.Count; i++)
        {
            var child = children[Reversed ? children.Count - 1 - i : i];
            var share = left > 0 && flexible > 0 ? left * FlexibleOf(child, axis) / flexible : 0;
            var size = Controls(axis) ? Layout.PreferredOf(child.Owner, axis) + share : SizeOf(child, axis);
            Place(child, axis, place, Controls(axis) ? size : null);
            place += (Controls(axis) ? size : size + share) + Spacing;
        }
    }

    void ArrangeAcross(int axis)
    {
        var room = Room(axis);
        var children = Children;
        for (var i = 0; i < children.Count; i++)
        {
            var child = children[i];
            var fills = Expands(axis) || FlexibleOf(child, axis) > 0;
            var size = !Controls(axis) ? SizeOf(child, axis) : fills ? room : Math.Min(room, Layout.PreferredOf(child.Owner, axis));
            Place(child, axis, StartOf(axis, room - size), Controls(axis) ? size : null);
        }
    }

    float FlexibleOf(Rectangle child, int axis) => Math.Max(Expands(axis) ? 1 : 0, Layout.FlexibleOf(child.Owner, axis));
}

/// <summary>Children stand side by side.</summary>
public sealed class Row : StackLayout
{
    private protected override int Along => 0;
}

/// <summary>Children stand one below the other.</summary>
public sealed class Column : StackLayout
{
    private protected override int Along => 1;
}
