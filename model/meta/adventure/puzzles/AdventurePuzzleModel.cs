/*
 * Runs the puzzles of one stage. Initialize reads the definitions of the trigger and target nodes
 * on the map and fills a PuzzleStorage with triggers, targets and the conditions that lock them;
 * until it has run, or saved state is loaded, the storage is empty. TriggerPuzzle moves one
 * trigger and hands a snapshot of it to its targets, while the getters give read-only views of the
 * same objects. Conditions hold a reference back to this model and read trigger states through it.
 */
namespace Corvel.Model.Adventure.Puzzles;

using Newtonsoft.Json;

/// <inheritdoc cref="IAdventurePuzzleModel" />
public sealed class AdventurePuzzleModel : Orlend.Sdk.ModelFramework.Model, IAdventurePuzzleModel
{
    [JsonProperty("PuzzleStorage")]
    PuzzleStorage _puzzleStorage = new();

    public string StageId { get; set; } = null!;

    /// <summary>Sets up the puzzles whose triggers and targets stand on the map.</summary>
    public void Initialize(string stageId, IAdventureMapModel mapModel, IAdventureDefinitionProvider definitionProvider)
    {
        stageId.ThrowIfNull(nameof(stageId));
        mapModel.ThrowIfNull(nameof(mapModel));
        definitionProvider.ThrowIfNull(nameof(definitionProvider));
        StageId = stageId;
        // Starts from an empty storage, so calling Initialize again drops all earlier moves and
        // conditions.
        _puzzleStorage = new PuzzleStorage();

        var triggers = mapModel.GetPuzzleTriggerNodes()
            .Select(node => definitionProvider.GetPuzzleTriggerDefinition(stageId, node.Id)).ToList();
        var targets = mapModel.GetPuzzleTargetNodes()
            .Select(node => definitionProvider.GetPuzzleTargetDefinition(stageId, node.Id)).ToList();
        // Triggers go in before targets, because CreateTarget takes its first snapshots from the
        // triggers already stored.
        foreach (var trigger in triggers)
            _puzzleStorage.RegisterTrigger(CreateTrigger(trigger), trigger.TargetIds);
        foreach (var target in targets)
            _puzzleStorage.RegisterTarget(CreateTarget(target, triggers));

        // Conditions refuse triggers that do not exist, so they come last.
        foreach (var trigger in triggers)
            RegisterCondition(trigger.Id, trigger.PuzzleId, definitionProvider, _puzzleStorage.RegisterConditionForTrigger);
        foreach (var target in targets)
            RegisterCondition(target.Id, target.PuzzleId, definitionProvider, _puzzleStorage.RegisterConditionForTarget);
    }

    public void TriggerPuzzle(string triggerId)
    {
        // An unknown id has no condition and passes as free; GetTrigger then throws.
        if (!IsTriggerInteractable(triggerId)) return;
        var trigger = _puzzleStorage.GetTrigger(triggerId);
        trigger.Interact();
        // Taken after Interact, so the targets see the new position.
        var snapshot = trigger.GetSnapshot();
        foreach (var target in _puzzleStorage.GetTargets(triggerId))
        {
            // Checked for each target after the trigger has moved, so this very move can free a
            // target and move it, or lock it and hold it still.
            if (_puzzleStorage.IsTargetFree(target.Id)) target.Manipulate(snapshot);
        }
    }

    public IReadOnlyPuzzleTrigger GetReadOnlyTrigger(string triggerId) => _puzzleStorage.GetTrigger(triggerId);

    public IReadOnlyList<IReadOnlyPuzzleTrigger> GetReadOnlyTriggers() => _puzzleStorage.GetTriggers();

    public IReadonlyPuzzleTarget GetReadOnlyTarget(string targetId) => _puzzleStorage.GetTarget(targetId);

    public IReadOnlyList<IReadonlyPuzzleTarget> GetReadonlyTargets(string triggerId) => _puzzleStorage.GetTargets(triggerId);

    public IReadOnlyList<IReadonlyPuzzleTarget> GetReadOnlyTargets() => _puzzleStorage.GetTargets();

    public bool IsTriggerInteractable(string triggerId)
    {
        triggerId.ThrowIfNull(nameof(triggerId));
        return _puzzleStorage.IsTriggerFree(triggerId);
    }

    static IPuzzleTrigger CreateTrigger(AdventurePuzzleTriggerDefinition definition) => definition.Behavior switch
    {
        PuzzleTriggerBehavior.ChangesToSecondState =>
            new ChangesToSecondStatePuzzleTrigger(definition.Id, definition.States!.Count),
        PuzzleTriggerBehavior.CyclesStates => new PuzzleTrigger(definition.Id, definition.States!.Count, definition.State),
        var behavior => throw new InvalidOperationException($"Puzzle-triggers with behavior {behavior} are not supported."),
    };

    /// <summary>
    /// A TriggersInSecondPosition target gets snapshots only of triggers that list it. If a and b
    /// exist and only a names the target, it starts with one snapshot and b has no say in it.
    /// </summary>
    IPuzzleTarget CreateTarget(
        AdventurePuzzleTargetDefinition definition, List<AdventurePuzzleTriggerDefinition> triggers) => definition.Behavior switch
    {
        PuzzleTargetBehavior.TriggersInSecondPosition => new TriggersInSecondPositionPuzzleTarget(
            definition.Id,
            [
                .. _puzzleStorage.GetTriggers()
                    .Where(trigger => triggers.Exists(known => known.Id == trigger.Id && known.TargetIds.Contains(definition.Id)))
                    .Select(trigger => trigger.GetSnapshot()),
            ]),
        PuzzleTargetBehavior.CycleStates => new PuzzleTarget(definition.Id, definition.States!.Count),
        var behavior => throw new InvalidOperationException($"Puzzle-targets with behavior {behavior} are not supported."),
    };

    /// <summary>
    /// Leaves the owner without a lock when it has no puzzle or the puzzle has no entry for it.
    /// SingleOrDefault throws when the puzzle has two entries for one owner.
    /// </summary>
    void RegisterCondition(
        string ownerId, string? puzzleId, IAdventureDefinitionProvider definitionProvider, Action<string, string, bool> register)
    {
        if (puzzleId is null) return;
        var puzzle = definitionProvider.GetPuzzleDefinition(puzzleId);
        if (puzzle.OwnersToConditions?.SingleOrDefault(entry => entry.OwnerId == ownerId) is not { } owner) return;
        // Owners that name the same condition id share one condition, created for the first of
        // them.
        if (!_puzzleStorage.IsConditionRegistered(owner.ConditionId))
            _puzzleStorage.RegisterCondition(owner.ConditionId, CreateCondition(puzzle, owner, definitionProvider));
        register(ownerId, owner.ConditionId, owner.ReverseCondition);
    }

    TriggersInTargetStatesCondition CreateCondition(
        AdventurePuzzleDefinition puzzle, OwnerToCondition owner, IAdventureDefinitionProvider definitionProvider)
    {
        if (owner.ConditionType != PuzzleConditionType.TriggersInTargetStates)
            throw new InvalidOperationException($"The creation of puzzle-conditions of type {owner.ConditionType} is not supported.");
        var states = definitionProvider.GetTriggersInTargetStatesConditionDefinition(owner.ConditionId, puzzle.Id).TargetStates;
        var stateByTrigger = new OrderedDictionary<string, int>();
        // Pairs triggers and states by place: triggers a,b with states 1,0 ask for a in 1 and b in
        // 0. Too few states or a trigger listed twice throws, while surplus states are ignored.
        foreach (var (place, triggerId) in puzzle.TriggerIds.Index())
            stateByTrigger.Add(triggerId, states[place]);
        return new TriggersInTargetStatesCondition(this, stateByTrigger);
    }
}
