/*
 * Runs the board through its turn: swap, match, react, close the gaps and refill. After
 * AttachDependencies, the caller repeats DoNextCascade and DoPostCascadeTileShift until a cascade
 * comes back as the default value; the state machine enforces that the two alternate. Matched gems
 * are first only marked as removed and stay in their cells while abilities react, and the shift
 * then takes them off. Ability owners of removed gems stay registered and findable until
 * UnregisterRemovedGemAbilityOwners is called. Totals of matches and special gems grow alongside
 * for events and statistics.
 */
namespace Corvel.Model.Battle.Match3;

/// <summary>The gem board of one battle, and the only place where its gems change.</summary>
public sealed class GemGrid : IReadWriteGemGrid
{
    public const int DefaultRows = 5;
    public const int DefaultColumns = 7;
    public const string EmpoweredGemFieldName = "SpecialGem_Empowered";
    public const string CrackedGemFieldName = "SpecialGem_Cracked";

    readonly GemGridCreator _gemGridCreator;
    readonly GridModel<Gem> _gridModel;
    readonly TileShifter<Gem> _tileShifter;
    IReadWriteAbilitySystem? _readWriteAbilitySystem;
    /// <summary>
    /// No constructor sets this, so its default value has to stand for WaitingForDependencies. It
    /// must not become readonly: it is a struct that changes in place, and a readonly field would
    /// have only a copy switched.
    /// </summary>
    EnumStateMachine<GemGridState> _stateMachine;

    /// <summary>Gems with abilities that the current cascade took, at the cells where they were matched.</summary>
    readonly List<GridGem> _removedAbilityGems = [];

    /// <summary>
    /// Keyed both by gem definition id and by the two field names for empowered and cracked gems,
    /// so a definition with one of those names would share its count.
    /// </summary>
    readonly Dictionary<string, int> _totalSpecialGems = [];
    readonly MatchTally _totalMatches = new();
    /// <summary>
    /// Both lists are cleared at the start of each cascade and serve again. That works because
    /// GemCascade copies them; nothing else should hold on to them.
    /// </summary>
    readonly List<MatchMetadata> _matchesReused = [];
    readonly List<MatchMetadata> _extraMatchesReused = [];

    /// <summary>The mission's designed board, or a random one.</summary>
    public GemGrid(IBattleConfig battleConfig)
        : this(battleConfig.CustomGridData is { } design ? ReadDesign(design) : CreateRandomBoard(battleConfig))
    {
    }

    public GemGrid(CustomGridData design) : this(ReadDesign(design))
    {
    }

    /// <param name="creator">Refills the board.</param>
    public GemGrid(GridModel<Gem> grid, GemGridCreator creator)
    {
        _gemGridCreator = creator;
        _gridModel = grid;
        // The shifter must work on the very grid that is kept here, because its empty cells are
        // filled in that grid afterwards.
        _tileShifter = new TileShifter<Gem>(grid);
    }

    /// <summary>
    /// Grid and creator are made together but a constructor can only pass on one expression, hence
    /// the pair.
    /// </summary>
    GemGrid((GridModel<Gem> Grid, GemGridCreator Creator) board) : this(board.Grid, board.Creator)
    {
    }

    public IReadWriteGridModel<Gem> Grid => _gridModel;

    public IReadOnlyDictionary<FactionColor, int> TotalMatches => _totalMatches.GemsByColor;

    /// <summary>
    /// Each read makes a new copy, so a caller keeps a snapshot that later gems don't change.
    /// </summary>
    public IReadOnlyDictionary<string, int> TotalSpecialGems => new Dictionary<string, int>(_totalSpecialGems);

    IReadWriteAbilitySystem AbilitySystem =>
        _readWriteAbilitySystem ?? throw new InvalidOperationException("The gem board has no ability system yet.");

    /// <summary>
    /// Has to come first and works only once, since it requires the state that it leaves. Swaps,
    /// cascades and shuffles are refused before it.
    /// </summary>
    public GemGrid AttachDependencies(IReadWriteAbilitySystem readWriteAbilitySystem)
    {
        _stateMachine.EnsureState(GemGridState.WaitingForDependencies);
        readWriteAbilitySystem.ThrowIfNull(nameof(readWriteAbilitySystem));
        _readWriteAbilitySystem = readWriteAbilitySystem;
        _stateMachine.SwitchState(GemGridState.WaitingForAction);
        return this;
    }

    /// <summary>
    /// Moves the gems whether or not a match follows and leaves the state as it was, so swapping
    /// the same pair again undoes it.
    /// </summary>
    public void SwapGems(GridIndex tileIndex, GridIndex pairTileIndex)
    {
        _stateMachine.EnsureState(GemGridState.WaitingForAction);
        if (!_gridModel.IsIndexValid(tileIndex))
            throw new IndexOutOfRangeException($"{nameof(tileIndex)} is out of the bounds");
        if (!_gridModel.IsIndexValid(pairTileIndex))
            throw new IndexOutOfRangeException($"{nameof(pairTileIndex)} is out of the bounds");
        if (tileIndex == pairTileIndex) throw new ArgumentException($"Two equal indices provided {tileIndex}");
        // Adds the row and column steps, so only direct neighbours pass: (1,1) and (1,2) give 1,
        // while the diagonal (1,1) and (2,2) gives 2 and is refused.
        var distance = System.Math.Abs(pairTileIndex.Row - tileIndex.Row)
            + System.Math.Abs(pairTileIndex.Column - tileIndex.Column);
        if (distance > 1)
            throw new GemGridException($"Distance {distance} between tiles {tileIndex} and {pairTileIndex} is > 1");
        _gridModel.SwapTiles(tileIndex, pairTileIndex);
    }

    public GemCascade DoNextCascade(int cascadeNumber, ILoggingService? logger)
    {
        _stateMachine.EnsureState(GemGridState.WaitingForAction);
        _matchesReused.Clear();
        _extraMatchesReused.Clear();
        LineMatchCollector.CollectMatches(_gridModel, _matchesReused);
        // Activated gems alone don't start a cascade, as they are added only after this test. The
        // state stays at WaitingForAction, so no shift may follow a default result.
        if (_matchesReused.Count == 0) return default;

        OverlappingMatchProcessor.MergeOverlappingMatches(_matchesReused);
        // Comes after the merge, so that activated gems lying in a line are recognised as matched
        // and not added a second time.
        ActivatedGemsMatchProcessor.AddActivatedGems(_gridModel, _matchesReused);
        MarkAsRemoved(_matchesReused);
        // Adds to the second list only, and skips cells that either list holds already. The new
        // gems are activated on the board first and marked as removed in the next step.
        ActivateAndMatchSameFactionGemsForMatch5sProcessor.ActivateAndCreateExtraMatches(
            _gridModel, _matchesReused, _extraMatchesReused);
        MarkAsRemoved(_extraMatchesReused);

        // Abilities answer while the matched gems still lie in their cells, marked as removed. The
        // state changes only afterwards, so a reaction must not start a cascade itself: the lists
        // are being walked.
        var reactions = TriggerCascadeMatchReactions(cascadeNumber);
        _stateMachine.SwitchState(GemGridState.WaitingForPostCascadeTileShift);
        return new GemCascade(_matchesReused, _extraMatchesReused, reactions);
    }

    /// <summary>
    /// Expects the cells of the cascade just done, extra ones included. The arguments are checked
    /// before anything changes, so after a refused call the shift can still be made. The refilled
    /// board may hold new matches, which the next cascade finds.
    /// </summary>
    public GemGridShift DoPostCascadeTileShift(IRandomModel random, IReadOnlyList<GridIndex> removedGemIndices)
    {
        _stateMachine.EnsureState(GemGridState.WaitingForPostCascadeTileShift);
        random.ThrowIfNull(nameof(random));
        removedGemIndices.ThrowIfNull(nameof(removedGemIndices));
        if (removedGemIndices.Count == 0) throw new ArgumentException($"{nameof(removedGemIndices)} must not be empty");

        // Must precede CloseGaps, which moves other gems into these cells; the owners could not be
        // found on the board afterwards.
        RememberAbilityGems(removedGemIndices);
        var moves = _tileShifter.CloseGaps(removedGemIndices);
        // The empty cells are known only once the gaps are closed, so the filling has to come
        // second.
        var spawned = _gemGridCreator.FillEmptyTiles(_gridModel, _tileShifter.EmptyIndices, random);
        _stateMachine.SwitchState(GemGridState.WaitingForAction);
        return new GemGridShift(moves, spawned);
    }

    /// <summary>
    /// Call this once nothing needs the removed gems' abilities any more. Afterwards
    /// FindGemWithAbilityOwnerLocalId no longer finds them.
    /// </summary>
    public void UnregisterRemovedGemAbilityOwners()
    {
        foreach (var removed in _removedAbilityGems)
            AbilitySystem.UnRegisterEntity(removed.Gem.GemAbilityOwner!);
        _removedAbilityGems.Clear();
    }

    /// <summary>
    /// Returns null and leaves the board alone while some swap makes a match, otherwise the moves
    /// of the shuffle.
    /// </summary>
    public List<TileShift<Gem>>? ShuffleIfNeeded(IRandomModel random, ILoggingService? logger)
    {
        _stateMachine.EnsureState(GemGridState.WaitingForAction);
        return AllowedPermutationsResolver.HasAllowedPermutation(_gridModel)
            ? null
            : GemGridCreator.Shuffle(_gridModel, random, logger);
    }

    /// <summary>
    /// Returns false, with a default gem and nothing changed, where the gem already has an owner.
    /// </summary>
    public bool TryCreateAndRegisterGemAbilityOwner(GridIndex gridIndex, string gemDefinitionId, out Gem createdGem)
    {
        gemDefinitionId.ThrowIfNullOrEmpty(nameof(gemDefinitionId));
        createdGem = default;
        var gem = _gridModel.GetTileAt(gridIndex);
        if (gem.IsAbilityOwner) return false;

        var changed = gem.CopyAsNewAbilityOwner(gemDefinitionId);
        // Registration can throw, so it comes before the board and the count are touched; a
        // failure leaves both as they were.
        RegisterGemAbilityOwnerAbilities(changed.GemAbilityOwner!);
        _gridModel.SetTileAt(changed, gridIndex);
        CountSpecialGem(gemDefinitionId);
        createdGem = changed;
        return true;
    }

    public GridGem FindGemWithAbilityOwnerLocalId(string gemAbilityOwnerLocalId)
    {
        // Gems taken by a shift are no longer on the board, so they are looked up first and
        // reported at the cell they had when they were removed. Matched gems that still wait for
        // the shift are found on the board below.
        foreach (var removed in _removedAbilityGems)
        {
            if (removed.Gem.GemAbilityOwner!.LocalId == gemAbilityOwnerLocalId) return removed;
        }
        for (var row = 0; row < _gridModel.Rows; row++)
        {
            for (var column = 0; column < _gridModel.Columns; column++)
            {
                var gem = _gridModel.GetTileAt(row, column);
                if (gem.GemAbilityOwner is { } owner && owner.LocalId == gemAbilityOwnerLocalId)
                    return new GridGem(new GridIndex(row, column), gem);
            }
        }
        throw new InvalidOperationException($"Could not find GemAbilityOwner with local id {gemAbilityOwnerLocalId}!");
    }

    /// <summary>
    /// Only counts; the caller puts the gem on the board itself and calls this once for each gem
    /// made.
    /// </summary>
    public void UpdateTotalSpecialGems(Gem gem)
    {
        if (!gem.IsEmpowered && !gem.IsCracked)
        {
            throw new InvalidOperationException(
                $"Cannot update total Empowered or Cracked gem count with a gem that's neither {gem}");
        }
        CountSpecialGem(gem.IsEmpowered ? EmpoweredGemFieldName : CrackedGemFieldName);
    }

    public List<GameEventEntry> GetGemMatchEventEntries(GameplayMode gameMode) => _totalMatches.ToEventEntries(gameMode);

    static (GridModel<Gem> Grid, GemGridCreator Creator) CreateRandomBoard(IBattleConfig battleConfig)
    {
        var creator = new GemGridCreator();
        return (creator.CreateGrid(battleConfig.RandomModel, DefaultRows, DefaultColumns, battleConfig.Logger), creator);
    }

    static (GridModel<Gem> Grid, GemGridCreator Creator) ReadDesign(CustomGridData design)
    {
        // A missing buffer becomes an empty text and so no gems, and the board is then refilled by
        // a creator without a buffer.
        var buffer = ReadGems(design.BufferValues ?? "");
        var creator = buffer.Length == 0
            ? new GemGridCreator()
            : new GemGridCreator(new GemGridBuffer(design.BufferRows, design.Columns, buffer));
        return (creator.CreateGrid(ReadGems(design.Values), design.Rows, design.Columns), creator);
    }

    /// <summary>
    /// Empty entries are dropped and not kept as gaps: "0,1,,4" gives three gems, R, G and D. Text
    /// that is no number fails in the parser, a number that is no colour in the constructor of the
    /// gem.
    /// </summary>
    static Gem[] ReadGems(string colors) => Gem.FromRawColors(
        [.. colors.Split(',', StringSplitOptions.RemoveEmptyEntries).Select(int.Parse)], null);

    void MarkAsRemoved(List<MatchMetadata> matches)
    {
        foreach (var match in matches)
        {
            // Writes the gem as the match recorded it, so a change made to the cell after the
            // match was collected would be lost.
            foreach (ref readonly var entry in match.MatchedGems.Entries)
                _gridModel.SetTileAt(entry.Value.CopyAsRemoved(), entry.Key);
        }
    }

    /// <summary>Lets abilities answer each match and returns what they put on the animation queue.</summary>
    PartialQueueRange TriggerCascadeMatchReactions(int cascadeNumber)
    {
        var queue = AbilitySystem.AnimationQueue;
        // The range runs from the count before to the count after: with 2 animations waiting and 3
        // added it is 2 to 5. It holds only as long as nothing leaves the queue in between. Equal
        // ends mean that no ability added anything.
        var before = queue.PendingAnimationsCount;
        foreach (var match in _matchesReused)
            TriggerMatchReaction(match, cascadeNumber);
        foreach (var match in _extraMatchesReused)
            TriggerMatchReaction(match, cascadeNumber);
        return new PartialQueueRange(before, queue.PendingAnimationsCount);
    }

    void TriggerMatchReaction(MatchMetadata match, int cascadeNumber)
    {
        // Counted before the reaction and for every match, the single activated and extra gems
        // included.
        _totalMatches.Add(match);

        ExpressionEvaluator? evaluator = null;
        // The evaluator only serves listeners, so without any the work of filling it is saved and
        // null is passed on.
        if (AbilitySystem.HasListeners(TriggerId.MatchCreated))
        {
            evaluator = AbilitySystem.CreateEvaluator(TriggerId.MatchCreated);
            evaluator.AddMatchPropertiesToExpressionEvaluator(match, cascadeNumber);
        }
        AbilitySystem.TriggerReaction(TriggerId.MatchCreated, evaluator, null);
    }

    void RememberAbilityGems(IReadOnlyList<GridIndex> removedGemIndices)
    {
        for (var i = 0; i < removedGemIndices.Count; i++)
        {
            var cell = removedGemIndices[i];
            // Reads the board and not the matches, so an owner that a gem received during the
            // reactions is remembered too.
            var gem = _gridModel.GetTileAt(cell);
            if (gem.GemAbilityOwner is { } owner && !IsRemembered(owner))
                _removedAbilityGems.Add(new GridGem(cell, gem));
        }
    }

    /// <summary>
    /// Keeps an owner from being listed twice, when a cell is given twice or an earlier cascade's
    /// list is not yet cleared; it would otherwise be unregistered twice.
    /// </summary>
    bool IsRemembered(IBattleEntity owner) => _removedAbilityGems.Exists(removed => removed.Gem.GemAbilityOwner == owner);

    /// <summary>Registers the owner, or leaves no trace of it when its abilities do not suit a gem.</summary>
    void RegisterGemAbilityOwnerAbilities(IBattleEntity owner)
    {
        // The slots are known only from the result of registering, so the owner is registered
        // first and taken back if they don't suit. Basic and Activated must be empty and Reactive1
        // filled.
        var abilities = AbilitySystem.RegisterEntity(owner, null);
        var error = abilities switch
        {
            _ when abilities.SlotIsFull(SlotId.Basic) || abilities.SlotIsFull(SlotId.Activated) =>
                "Registering a Basic or Activatd ability for a GemAbilityOwner is not allowed ",
            _ when !abilities.SlotIsFull(SlotId.Reactive1) =>
                "Creating a GemAbilityOwner without a reactive ability is not allowed ",
            _ => null,
        };
        if (error is null) return;
        AbilitySystem.UnRegisterEntity(owner);
        throw new InvalidOperationException(error + owner.Id);
    }

    /// <summary>
    /// A kind not seen before counts as 0, so its first gem makes 1.
    /// </summary>
    void CountSpecialGem(string kind) => _totalSpecialGems[kind] = _totalSpecialGems.GetValueOrDefault(kind) + 1;
}
