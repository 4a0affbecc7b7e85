namespace Corvel.Model.Battle.Common;

/// <summary>A rectangle of cells.</summary>
public readonly record struct BoundingBox
{
    public BoundingBox(GridIndex min, int rows, int columns)
    {
        if (rows < 0) throw NegativeSize("Height", rows);
        if (columns < 0) throw NegativeSize("Width", columns);
        Rows = rows;
        Columns = columns;
        Min = min;
    }

    public BoundingBox(int posRow, int posColumn, int rows, int columns) : this(new GridIndex(posRow, posColumn), rows, columns)
    {
    }

    public int Rows { get; }

    public int Columns { get; }

    /// <summary>The corner with the smallest row and column.</summary>
    public GridIndex Min { get; }

    /// <summary>The opposite corner, still inside. In a box without rows or columns it lies one before <see cref="Min"/>.</summary>
    public GridIndex Max => new(Min.Row + Rows - 1, Min.Column + Columns - 1);

    /// <summary>The middle column and the one before it.</summary>
    public IEnumerable<int> CenterColumns => [CenterColumn, CenterColumn - 1];

    int CenterColumn => Min.Column + Columns / 2;

    /// <summary>Whether the boxes share a cell; touching along an edge is not enough.</summary>
    public bool Intersects(BoundingBox against) =>
        Min.Row < against.Min.Row + against.Rows && against.Min.Row < Min.Row + Rows
        && Min.Column < against.Min.Column + against.Columns && against.Min.Column < Min.Column + Columns;

    public bool IntersectsWithAny(IEnumerable<BoundingBox> otherBoxes)
    {
        foreach (var other in otherBoxes)
        {
            if (Intersects(other)) return true;
        }
        return false;
    }

    public bool DoCentersOverlap(BoundingBox other) => System.Math.Abs(CenterColumn - other.CenterColumn) <= 1;

    public bool CentersOverlapsWithAny(IEnumerable<BoundingBox> otherBoxes)
    {
        foreach (var other in otherBoxes)
        {
            if (DoCentersOverlap(other)) return true;
        }
        return false;
    }

    /// <summary>The columns of this box that a box reaching a higher row covers; an empty box when there are none.</summary>
    public BoundingBox IsCoveredByOtherBox(BoundingBox otherBox)
    {
        if (otherBox.Max.Row <= Max.Row) return default;
        var first = System.Math.Max(Min.Column, otherBox.Min.Column);
        var last = System.Math.Min(Max.Column, otherBox.Max.Column);
        return last < first ? default : new BoundingBox(new GridIndex(Min.Row, first), Rows, last - first + 1);
    }

    public override string ToString() => $"Bounding Box: min {Min}, max {Max}";

    static ArgumentException NegativeSize(string name, int size) => new($"{name} {size} is negative.");
}
