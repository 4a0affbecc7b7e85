namespace Corvel.Engine;

using System.Numerics;

/// <summary>Lays out children in cells of one size, line by line.</summary>
public sealed class GridLayout : LayoutGroup
{
    public Vector2 CellSize { get; set => Change(ref field, value); } = new(184);

    public Vector2 Spacing { get; set => Change(ref field, value); } = new(20);

    /// <summary>Cells in a line; 0: as many as fit.</summary>
    public int Columns { get; set => Change(ref field, value); }

    /// <summary>Seven become four and three instead of six and one, and a shorter last line stands where <see cref="LayoutGroup.Align"/> says.</summary>
    public bool Balanced { get; set => Change(ref field, value); }

    /// <summary>Balanced children stand in so many lines even if they had room in fewer.</summary>
    public int LeastLines { get; set => Change(ref field, value); } = 1;

    /// <summary>Balanced children that would need more lines become narrower; 0: they never do.</summary>
    public int MostLines { get; set => Change(ref field, value); }

    public override float Preferred(int axis)
    {
        var count = Children.Count;
        var columns = ColumnsFor(count);
        return Edges(axis) + (axis == 0 ? Length(columns, 0) : Length((count + columns - 1) / columns, 1));
    }

    internal override void Arrange(int axis)
    {
        var children = Children;
        var columns = ColumnsFor(children.Count);
        var lines = (children.Count + columns - 1) / columns;
        var room = (axis == 0 ? Rectangle.Width : Rectangle.Height) - Edges(axis);
        var (cell, gap) = axis == 0 ? (CellSize.X, Spacing.X) : (CellSize.Y, Spacing.Y);
        if (axis == 0 && MostLines > 0) cell = Math.Min(cell, (room + gap) / columns - gap);
        var start = StartOf(axis, room - ((axis == 0 ? Math.Min(columns, children.Count) : lines) * (cell + gap) - gap));
        var last = Balanced && axis == 0 && lines > 1 ? (lines * columns - children.Count) * (cell + gap) * Align.X : 0;
        for (var i = 0; i < children.Count; i++)
            Place(children[i], axis, start + (axis == 0 ? i % columns : i / columns) * (cell + gap) + (i / columns == lines - 1 ? last : 0), cell);
    }

    int ColumnsFor(int count)
    {
        var most = MostColumnsFor(count);
        if (!Balanced || count == 0) return most;
        var lines = Math.Max(LeastLines, (count + most - 1) / most);
        if (MostLines > 0) lines = Math.Min(lines, MostLines);
        return (count + lines - 1) / lines;
    }

    int MostColumnsFor(int count) => Columns > 0 ? Columns
        : Math.Clamp((int)((Rectangle.Width - Edges(0) + Spacing.X + .01f) / (CellSize.X + Spacing.X)), 1, Math.Max(1, count));

    float Length(int cells, int axis) => cells == 0 ? 0 : axis == 0 ? cells * (CellSize.X + Spacing.X) - Spacing.X : cells * (CellSize.Y + Spacing.Y) - Spacing.Y;
}
