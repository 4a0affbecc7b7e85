namespace Corvel.Model.Battle.Enemy;

/// <summary>
/// The places of the enemies on their board. A defeated enemy keeps its box until it is removed, but no longer blocks
/// others.
/// </summary>
public class BoundingBoxGrid : IReadOnlyBoundingBoxGrid
{
    readonly List<BoundingBox> _boundingBoxes = [];

    /// <summary>One mark for each box: an enemy that dies can leave its place to one of the same size.</summary>
    readonly List<bool> _areInvalid = [];

    public BoundingBoxGrid(int rows, int columns)
    {
        if (rows < 1) throw new ArgumentException($"Rows {rows} is not positive.");
        if (columns < 1) throw new ArgumentException($"Columns {columns} is not positive");
        Rows = rows;
        Columns = columns;
    }

    public int Rows { get; }

    public int Columns { get; }

    public IReadOnlyList<BoundingBox> BoundingBoxes => _boundingBoxes;

    public bool CanPlaceBox(BoundingBox box)
    {
        if (box.Rows < 1 || box.Columns < 1 || !IsInside(box.Min) || !IsInside(box.Max)) return false;
        for (var i = 0; i < _boundingBoxes.Count; i++)
        {
            if (IsValid(i) && _boundingBoxes[i].Intersects(box)) return false;
        }
        return true;
    }

    /// <summary>Changes nothing when there is no room.</summary>
    public virtual bool TryPlaceBox(BoundingBox box)
    {
        if (!CanPlaceBox(box)) return false;
        _boundingBoxes.Add(box);
        _areInvalid.Add(false);
        return true;
    }

    /// <summary>Frees the place of an enemy that was defeated.</summary>
    public void InvalidateBoundingBox(BoundingBox bb)
    {
        for (var i = 0; i < _boundingBoxes.Count; i++)
        {
            if (IsValid(i) && _boundingBoxes[i] == bb)
            {
                _areInvalid[i] = true;
                return;
            }
        }
    }

    public virtual void RemoveAt(int index)
    {
        _boundingBoxes.RemoveAt(index);
        _areInvalid.RemoveAt(index);
    }

    protected bool IsValid(int index) => !_areInvalid[index];

    protected bool IsInside(GridIndex cell) => (uint)cell.Row < (uint)Rows && (uint)cell.Column < (uint)Columns;
}
