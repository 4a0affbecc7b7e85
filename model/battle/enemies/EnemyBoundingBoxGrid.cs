namespace Corvel.Model.Battle.Enemy;

/// <summary>
/// Knows the enemies' places twice: the single row in which gems hit them, and the rows that their figures fill on the
/// screen, where no other should be summoned.
/// </summary>
public sealed class EnemyBoundingBoxGrid(int rows, int columns) : BoundingBoxGrid(rows, columns), IEnemyVisualGrid
{
    const int VisualBoundingBoxHeight = 2;

    readonly List<BoundingBox> _visualBoundingBoxes = [];

    public override bool TryPlaceBox(BoundingBox box)
    {
        if (!base.TryPlaceBox(box)) return false;
        _visualBoundingBoxes.Add(ToVisualBoundingBox(box));
        return true;
    }

    public override void RemoveAt(int index)
    {
        base.RemoveAt(index);
        _visualBoundingBoxes.RemoveAt(index);
    }

    /// <summary>The box with the row above it and the row below it, as far as the board has them.</summary>
    public BoundingBox ToVisualBoundingBox(BoundingBox bb)
    {
        var top = System.Math.Max(bb.Min.Row - 1, 0);
        var height = System.Math.Min(bb.Min.Row - top + VisualBoundingBoxHeight, Rows - top);
        return new BoundingBox(top, bb.Min.Column, height, bb.Columns);
    }

    public List<GridIndex> FindValidVisualIndices(int width, bool ignoreCentersOverlapping)
    {
        var indices = new List<GridIndex>();
        for (var column = 0; column < Columns; column++)
        {
            for (var row = 0; row < Rows; row++)
            {
                var box = new BoundingBox(row, column, 1, width);
                if (IsInside(box.Max) && IsFree(box, ignoreCentersOverlapping)) indices.Add(box.Min);
            }
        }
        return indices;
    }

    bool IsFree(BoundingBox box, bool ignoreCentersOverlapping)
    {
        for (var i = 0; i < _visualBoundingBoxes.Count; i++)
        {
            if (!IsValid(i)) continue;
            var other = _visualBoundingBoxes[i];
            if (box.Intersects(other) || (!ignoreCentersOverlapping && box.DoCentersOverlap(other))) return false;
        }
        return true;
    }
}
