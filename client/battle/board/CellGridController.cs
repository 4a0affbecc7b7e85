/*
 * Fills the area behind the gems by copying one template cell for each row and column of the
 * model's board, with position and size taken from the grid.
 */
namespace Corvel.Battle.Match3;

/// <summary>Lays out the cells behind the gems.</summary>
public sealed class CellGridController : Component
{
    [Inject] IReadOnlyBattleModel _battleModel = null!;
    [Inject] IocContainer _iocContainer = null!;

    [Setting] CellController _cellTemplate = null!;
    [Setting] CellGrid _grid = null!;

    public void SpawnAllCells()
    {
        var board = _battleModel.GemGrid.Grid;
        for (var row = 0; row < board.Rows; row++)
            for (var column = 0; column < board.Columns; column++)
                SpawnCell(new(row, column));
    }

    /// <summary>
    /// The template is only a pattern and stays hidden; SpawnCell switches on each copy itself.
    /// </summary>
    protected override void OnWake() => _cellTemplate.Owner.SetActive(false);

    void SpawnCell(GridIndex index)
    {
        var cell = _cellTemplate.Owner.Copy(Owner).Get<CellController>()!;
        // Must come before Init, which already asks the injected asset manager for a sprite.
        _iocContainer.Inject(cell);
        cell.Init(index, _grid.GetTilePositionWorld(index), _grid.CellSize);
        cell.Owner.SetActive(true);
    }
}
