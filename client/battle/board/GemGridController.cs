namespace Corvel.Battle.Match3;

using System.Numerics;
using GemPool = Corvel.Battle.ObjectPool<GemController>;

/// <summary>
/// The gem board on the screen. It shows what the players of the battle's records tell it, never what the rules have
/// already worked out; only <see cref="CheckModelAndViewSync()"/> compares the two. Swipes leave it as commands.
/// </summary>
public sealed class GemGridController : CommandContext, INotifyInjection
{
    /// <summary>Between neighbouring gems, in units of the world.</summary>
    const float GapBetweenGems = 0.1f;

    [Inject] AudioManager _audioManager = null!;
    [Inject] IReadOnlyBattleModel _battleModel = null!;
    [Inject] IAddressableResourceService _addressableResourceService = null!;
    [Inject] ILoggingService _loggingService = null!;

    [Setting] Physics2DTouchInput _physics2DTouchInput = null!;
    [Setting] CellGridController _cellGridController = null!;
    [Setting] GemController _gemTemplate = null!;
    [Setting] SceneObject _tilePoolRoot = null!;
    [Setting] CellGrid _grid = null!;

    bool _swapsEnabled = true;
    GridModel<GemController?> _gemControllers = null!;
    GemPool _gemControllerPool = null!;

    /// <summary>A finger has come down on the gem of this cell.</summary>
    public event Action<GridIndex>? TouchRegistered;

    public event Action? TouchDropped;

    /// <summary>A finger has dragged a gem, also while no gems are swapped.</summary>
    public event Action? GemDragged;

    /// <summary>A swap has been asked for; whether it makes a match is not known yet.</summary>
    public event Action? SwapDetected;

    public event Action<bool>? SwapsEnabled;

    public AudioManager AudioManager => _audioManager;

    public CellGrid Grid => _grid;

    /// <summary>The gem on the screen for each cell, or none.</summary>
    public IReadOnlyGridModel<GemController?> GemControllers => _gemControllers;

    /// <summary>The board as the rules know it.</summary>
    public IReadOnlyGridModel<Gem> GemGrid => _battleModel.GemGrid.Grid;

    public Vector3 GemSize => new(_grid.CellSize.X - GapBetweenGems, _grid.CellSize.Y - GapBetweenGems, 0);

    /// <summary>Makes all gems that the board can hold, so that none has to be made during the battle.</summary>
    public void OnDependencyInjectionCompleted()
    {
        IocContainer!.Inject(_physics2DTouchInput);
        IocContainer!.Inject(_cellGridController);
        var (rows, columns) = (GemGrid.Rows, GemGrid.Columns);
        _gemControllerPool = new(_gemTemplate, _tilePoolRoot, _addressableResourceService, rows * columns, IocContainer);
        _gemControllers = new(rows, columns);
    }

    // --- Gems come, move and go ---

    /// <summary>Lays out the whole board as the rules have it, before anybody sees it.</summary>
    public void ShowBoard()
    {
        _cellGridController.SpawnAllCells();
        for (var row = 0; row < GemGrid.Rows; row++)
            for (var column = 0; column < GemGrid.Columns; column++)
                SpawnGemAt(new(row, column), GemGrid.GetTileAt(row, column));
    }

    public void SpawnGemAt(GridIndex index, Gem gem)
    {
        if (!_gemControllers.IsIndexValid(index)) return;
        if (_gemControllers.GetTileAt(index) is not null)
            throw new InvalidOperationException($"Tile at {index} already exists");
        var controller = _gemControllerPool.Lease(Owner);
        controller.Init(gem, index, GemSize);
        UpdateGemPosition(controller, index);
        controller.OnSwapGemsRecognized += RaiseGemDragged;
        controller.OnSwapGemsRecognized += IssueGemSwapCommand;
        controller.OnTouchRegistered += RaiseTouchRegistered;
        controller.OnTouchDropped += RaiseTouchDropped;
        _gemControllers.SetTileAt(controller, index);
    }

    public void UpdateGemPosition(GemController controller, GridIndex target)
    {
        controller.UpdateIndex(target);
        controller.Owner.WorldPosition = _grid.GetTilePositionWorld(target);
    }

    public void DestroyGemAt(GridIndex index)
    {
        if (!_gemControllers.IsIndexValid(index)) return;
        var controller = GetControllerAt(index);
        _gemControllers.SetTileAt(null, index);
        controller.OnSwapGemsRecognized -= RaiseGemDragged;
        controller.OnSwapGemsRecognized -= IssueGemSwapCommand;
        controller.OnTouchRegistered -= RaiseTouchRegistered;
        controller.OnTouchDropped -= RaiseTouchDropped;
        _gemControllerPool.Recycle(controller);
    }

    public void SwapGems(GridIndex tile, GridIndex pair)
    {
        if (!_gemControllers.IsIndexValid(tile) || !_gemControllers.IsIndexValid(pair)) return;
        var (first, second) = (GetControllerAt(tile), GetControllerAt(pair));
        _gemControllers.SwapTiles(tile, pair);
        UpdateGemPosition(first, pair);
        UpdateGemPosition(second, tile);
    }

    /// <summary>Lifts all gems before it lays any down: one may go where another comes from.</summary>
    public void ShiftGems(IReadOnlyList<TileShift<Gem>> shiftedModel)
    {
        var lifted = new GemController[shiftedModel.Count];
        for (var i = 0; i < lifted.Length; i++)
        {
            var from = shiftedModel[i].From;
            lifted[i] = GetControllerAt(from);
            _gemControllers.SetTileAt(null, from);
        }
        for (var i = 0; i < lifted.Length; i++)
        {
            var (_, to, gem) = shiftedModel[i];
            lifted[i].Init(gem, to, GemSize);
            UpdateGemPosition(lifted[i], to);
            _gemControllers.SetTileAt(lifted[i], to);
        }
    }

    // --- Gems change ---

    /// <param name="artAssetId">The art id of the hero who does it, or none.</param>
    public void ActivateGem(Gem resultingGem, string? artAssetId) => TryUpdateGemController(resultingGem)?.AnimateActivation(artAssetId);

    /// <param name="artAssetId">The art id of the hero who does it, or none.</param>
    public void ChangeGemColor(Gem resultingGem, string? artAssetId) => TryUpdateGemController(resultingGem)?.AnimateColorChange(artAssetId);

    public Task CreateGemAbilityOwnerAsync(Gem resultingGem, FactionColor sourceEntityFaction, Vector3 sourceEntityPosition, CancellationToken cancelToken) =>
        TryUpdateGemController(resultingGem)?.AnimateAbilityOwnerCreationAsync(sourceEntityFaction, sourceEntityPosition, cancelToken) ?? Task.CompletedTask;

    public Task CreateGemAbilityOwnerAsync(Gem resultingGem, CancellationToken cancelToken) =>
        TryUpdateGemController(resultingGem)?.AnimateAbilityOwnerCreationAsync(resultingGem, cancelToken) ?? Task.CompletedTask;

    public Task EmpowerGemAsync(Gem resultingGem, FactionColor sourceEntityColor, Vector3 sourceEntityPosition, CancellationToken cancelToken) =>
        TryUpdateGemController(resultingGem)?.AnimateEmpoweringAsync(sourceEntityColor, sourceEntityPosition, cancelToken) ?? Task.CompletedTask;

    public Task EmpowerGemAsync(Gem resultingGem, CancellationToken cancelToken) =>
        TryUpdateGemController(resultingGem)?.AnimateEmpoweringAsync(resultingGem, cancelToken) ?? Task.CompletedTask;

    public Task CrackGemAsync(Gem resultingGem, FactionColor sourceEntityColor, Vector3 sourceEntityPosition, CancellationToken cancelToken) =>
        TryUpdateGemController(resultingGem)?.AnimateCrackingAsync(sourceEntityColor, sourceEntityPosition, cancelToken) ?? Task.CompletedTask;

    public Task CrackGemAsync(Gem resultingGem, CancellationToken cancelToken) =>
        TryUpdateGemController(resultingGem)?.AnimateCrackingAsync(resultingGem, cancelToken) ?? Task.CompletedTask;

    /// <summary>None when the gem has gone.</summary>
    public SceneObject? FindGem(Gem gem) => FindController(shown => shown.LocalId == gem.LocalId)?.Owner;

    /// <summary>False when no gem on the board carries this owner.</summary>
    public async Task<bool> TryAnimateGemAbilityOwnerReactionAsync(string gemAbilityOwnerLocalId, CancellationToken cancelToken)
    {
        ArgumentNullException.ThrowIfNull(gemAbilityOwnerLocalId);
        if (FindController(gem => gem.GemAbilityOwner?.LocalId == gemAbilityOwnerLocalId) is not { } controller)
            return false;
        await controller.AnimateAbilityOwnerMatchReactionAsync(cancelToken);
        return true;
    }

    public void SetAllGemsTransparent(bool transparent)
    {
        foreach (var controller in ShownGems()) controller.SetTransparent(transparent);
    }

    /// <summary>All gems, row by row. A cell without one is an error.</summary>
    public IEnumerable<GemController> GetAllGemControllers()
    {
        for (var row = 0; row < _gemControllers.Rows; row++)
            for (var column = 0; column < _gemControllers.Columns; column++)
                yield return GetControllerAt(new(row, column));
    }

    /// <summary>Shows each gem as the rules have it where the screen has come to show something else, or nothing at all.</summary>
    public void CheckModelAndViewSync()
    {
        for (var row = 0; row < _gemControllers.Rows; row++)
            for (var column = 0; column < _gemControllers.Columns; column++)
                CheckModelAndViewSync(new(row, column));
    }

    /// <summary>Stops everything that moves on the board, so that the next check puts it in its place.</summary>
    public void StopGems()
    {
        foreach (var controller in ShownGems()) Tweens.Kill(controller.Owner);
    }

    // --- The player ---

    /// <summary>Asks for a swap. Whether the second cell lies on the board is for the one who executes it to find out.</summary>
    public void IssueGemSwapCommand(GridIndex tile, GridIndex pair)
    {
        if (!_swapsEnabled) return;
        SendCommand(new SwapGemsClientCommand(tile, pair));
        SwapDetected?.Invoke();
    }

    public void EnableInput(bool enable) => _physics2DTouchInput.Enabled = enable;

    public void EnableSwaps(bool enable)
    {
        _swapsEnabled = enable;
        SwapsEnabled?.Invoke(enable);
    }

    /// <summary>Only the gems of these cells can be touched, also where something of the interface lies above them.</summary>
    public void EnableSelectionMode(IEnumerable<GridIndex>? selectableCells)
    {
        _physics2DTouchInput.AllowInputThroughUI = true;
        var selectable = selectableCells?.ToHashSet() ?? [];
        foreach (var controller in ShownGems())
            if (!selectable.Contains(controller.GridIndex)) controller.EnableInput(false);
    }

    public void DisableSelectionMode()
    {
        _physics2DTouchInput.AllowInputThroughUI = false;
        foreach (var controller in ShownGems()) controller.EnableInput(true);
    }

    public void ClearPendingTouches(bool notifyTouchEnd) => _physics2DTouchInput.ClearPendingTouches(notifyTouchEnd);

    public BoxCollider? TryGetCollider2D(Vector3 screenPosition) => _physics2DTouchInput.TryGetCollider2D(screenPosition);

    // --- Steps ---

    void CheckModelAndViewSync(GridIndex index)
    {
        var actual = GemGrid.GetTileAt(index);
        if (_gemControllers.GetTileAt(index) is not { IsAlive: true } controller)
        {
            _loggingService.Warn(() => $"No gem was to be seen at {index}, where the model has [{actual}]. It is made anew.");
            _gemControllers.SetTileAt(null, index);
            SpawnGemAt(index, actual);
            return;
        }
        if (controller.GemModel is var shown && shown != actual)
        {
            _loggingService.Warn(() =>
                $"Gem view [{shown}] did not match the model side state [{actual}]! Force-updating the gem view's state to ensure battle can continue.");
            controller.SetState(actual);
        }
        controller.ComeToRest(_grid.GetTilePositionWorld(index));
    }

    void RaiseTouchRegistered(GridIndex index) => TouchRegistered?.Invoke(index);

    void RaiseGemDragged(GridIndex tile, GridIndex pair) => GemDragged?.Invoke();

    void RaiseTouchDropped() => TouchDropped?.Invoke();

    GemController GetControllerAt(GridIndex index) =>
        _gemControllers.IsIndexValid(index) && _gemControllers.GetTileAt(index) is { } controller
            ? controller
            : throw new ArgumentException($"Gem controller {index} does not exist");

    /// <summary>The gem on the screen in its new state; none when it has left the board.</summary>
    GemController? TryUpdateGemController(Gem resultingGem)
    {
        var controller = FindController(gem => gem.LocalId == resultingGem.LocalId);
        controller?.UpdateState(resultingGem);
        return controller;
    }

    GemController? FindController(Func<Gem, bool> fits) => ShownGems().FirstOrDefault(controller => fits(controller.GemModel));

    /// <summary>Those that are there, row by row.</summary>
    IEnumerable<GemController> ShownGems()
    {
        for (var row = 0; row < _gemControllers.Rows; row++)
            for (var column = 0; column < _gemControllers.Columns; column++)
                if (_gemControllers.GetTileAt(row, column) is { IsAlive: true } controller) yield return controller;
    }
}
