namespace Corvel.UI;

using System.Numerics;
using Corvel.Engine;

/// <summary>Gives the grid of its object other measures while the value is true.</summary>
public sealed class GridLayoutGroupToggleBinding : BindingBase
{
    GridLayout? grid;
    Vector2 originalCellSize;
    Padding originalPadding;

    public Vector2 CellSize { get; set; }

    public Padding Padding { get; set; }

    public override IReadOnlyList<Type> ExpectedTypes { get; } = [typeof(bool)];

    public override void Bind()
    {
        if (grid is null)
        {
            grid = this.GetRequired<GridLayout>();
            (originalCellSize, originalPadding) = (grid.CellSize, grid.Padding);
        }
        (grid.CellSize, grid.Padding) = GetValueFromDataContext<bool>() ? (CellSize, Padding) : (originalCellSize, originalPadding);
    }
}
