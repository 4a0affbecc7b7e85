namespace Corvel.Model.Battle.Enemy;

public interface IReadOnlyBoundingBoxGrid
{
    int Rows { get; }

    int Columns { get; }

    /// <summary>Box i belongs to enemy i of the board.</summary>
    IReadOnlyList<BoundingBox> BoundingBoxes { get; }
}
