/*
 * Swaps cell size and padding of a grid between the set values and those the grid had at the first
 * bind.
 */
namespace Corvel.UI;

using System.Numerics;

/// <summary>Gives the grid of its object other measures while the value is true.</summary>
public sealed class GridLayoutGroupToggleBinding : BindingBase
{
    GridLayout? _grid;
    Vector2 _originalCellSize;
    Padding _originalPadding;

    public Vector2 CellSize { get; set; }

    public Padding Padding { get; set; }

    public override IReadOnlyList<Type> ExpectedTypes { get; } = [typeof(bool)];

    public override void Bind()
    {
        // Read once, before the first change: a second read while the value is true would take the
        // replacement measures for the original ones.
        if (_grid is null)
        {
            _grid = this.GetRequired<GridLayout>();
            (_originalCellSize, _originalPadding) = (_grid.CellSize, _grid.Padding);
        }
        (_grid.CellSize, _grid.Padding) = GetValueFromDataContext<bool>() ? (CellSize, Padding) : (_originalCellSize, _originalPadding);
    }
}
