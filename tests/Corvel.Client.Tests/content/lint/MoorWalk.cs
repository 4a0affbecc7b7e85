/*
 * Turns a stage into a graph of situations, each made of the lever positions and the stretch of
 * ground on which the player stands. The constructor floods the ground from the entrance, and
 * Explore then follows every possible move of a lever until nothing new turns up; the public
 * members only question the finished graph. Flood finds the ground of one situation, and Touches
 * tells whether a place lies on or beside it. Both keep their answers by situation, which holds
 * only as long as the stage does not change during the walk.
 */
namespace Corvel.Client.Tests.Content;

using System.Globalization;

/// <summary>
/// Every way in which a stage can be walked. Where a place is done the ground is free, so only levers, passages and gates
/// count: what can be reached depends on where the levers stand and on which side of the gates the player is.
/// </summary>
sealed class MoorWalk
{
    readonly AdventureStageDefinition stage;
    readonly TileGrid grid;
    readonly AdventurePuzzleDefinition? puzzle;

    /// <summary>From each position of the levers and side of the gates to those that follow.</summary>
    readonly Dictionary<Situation, List<Situation>> situations = [];

    /// <summary>Asked for again and again, for every place.</summary>
    readonly Dictionary<Situation, HashSet<TileIndex>> floods = [];

    readonly Dictionary<(Situation, string Place), bool> touched = [];

    /// <summary>
    /// Explore fills this while it builds the graph. It is a set because the same gate and lever
    /// can meet in many situations.
    /// </summary>
    readonly HashSet<(string Gate, string Lever)> snappingGates = [];

    public MoorWalk(AdventureStageDefinition stage, IAdventureDefinitionProvider definitions)
    {
        this.stage = stage;
        grid = new TileGrid(stage.StageFlagsDefinition!, new HexGridDirectionOffsetProvider());
        // Only the puzzle of the first trigger that names one is loaded, and all locked levers are
        // judged by it.
        puzzle = Triggers.FirstOrDefault(trigger => trigger.PuzzleId is not null) is { } locked ? definitions.GetPuzzleDefinition(locked.PuzzleId!) : null;
        // Flooding needs a tile to start from, so the entrance serves as the side until the next
        // line puts the smallest tile of the flooded ground in its place. The same ground thus
        // gives the same Situation, wherever the player entered it.
        Start = new Situation(string.Join(',', Triggers.Select(trigger => trigger.State)), Entrance);
        Start = Start with { Side = Flood(Start).Min() };
        Explore(Start);
    }

    /// <summary>Gates that can close upon the player, who stands in them and moves the lever beside them.</summary>
    public IEnumerable<(string Gate, string Lever)> SnappingGates => snappingGates;

    Situation Start { get; }

    TileIndex Entrance => At(stage.Nodes!.First(node => node.NodeType == AdventureNodeType.Start));

    IReadOnlyList<AdventurePuzzleTriggerDefinition> Triggers => stage.PuzzleTriggers ?? [];

    IReadOnlyList<AdventurePuzzleTargetDefinition> Gates => stage.PuzzleTargets ?? [];

    /// <summary>
    /// One situation in which the place is touched is enough; whether it stays within reach is for
    /// FindTraps to tell.
    /// </summary>
    public bool Reaches(string placeId) => situations.Keys.Any(situation => Touches(situation, placeId));

    /// <summary>Places that cannot be reached from everywhere, with the levers that did it.</summary>
    public IEnumerable<(string Place, string Position)> FindTraps() =>
        from situation in situations.Keys
        let future = FindFuture(situation)
        from place in stage.Nodes!
        where Reaches(place.Id) && !future.Any(later => Touches(later, place.Id))
        select (place.Id, $"{string.Join(" ", Triggers.Select(trigger => trigger.Id))} at {situation.Positions}");

    /// <param name="distance">How far the player can see into the fog.</param>
    public IEnumerable<(string Lever, string Gate)> FindGatesInFog(int distance) =>
        from trigger in Triggers
        from gate in trigger.TargetIds
        let place = stage.Nodes!.First(node => node.Id == gate)
        let ground = situations.Keys.Where(situation => Touches(situation, trigger.Id)).SelectMany(Flood)
        where grid.IsTileHidden(At(place)) || !HexGridMathUtil.GetAllTileIndicesWithinDistance(At(place), distance).Intersect(ground).Any()
        select (trigger.Id, gate);

    /// <summary>Quests that stand beside the way instead of in it, after the start.</summary>
    public IEnumerable<string> FindMissedQuests() =>
        from place in stage.Nodes!
        where place.NodeType != AdventureNodeType.Start && place.NodeStepDefinitions!.Any(step => step.NodeStepType == NodeStepType.StartQuest)
        where situations.Keys.Any(situation => Flood(situation with { Side = Entrance }, At(place)).Any(tile => IsBesideTheEnd(tile)))
        select place.Id;

    /// <summary>
    /// Adding the situation before its levers are tried ends the recursion when a lever is moved
    /// back and a known situation returns.
    /// </summary>
    void Explore(Situation situation)
    {
        if (!situations.TryAdd(situation, [])) return;
        foreach (var (index, trigger) in Triggers.Index())
        {
            if (!Touches(situation, trigger.Id) || FindNextPosition(situation, index) is not { } position) continue;
            var positions = situation.Positions.Split(',');
            positions[index] = position.ToString(CultureInfo.InvariantCulture);
            // Each tile beside the lever is tried by itself, because the move may part the ground,
            // and the player then stays on the side where they stood.
            foreach (var stand in grid.GetNeighbours(trigger.Coordinates).Intersect(Flood(situation)).ToList())
            {
                var next = new Situation(string.Join(',', positions), stand);
                // This needs the tile on which the player stands, so it comes before Side is
                // replaced by the smallest tile of the new ground.
                snappingGates.UnionWith(Gates.Where(gate => IsAt(gate, stand) && !IsOpen(gate, next)).Select(gate => (gate.Id, trigger.Id)));
                next = next with { Side = Flood(next).Min() };
                situations[situation].Add(next);
                Explore(next);
            }
        }
    }

    /// <summary>
    /// The situation itself belongs to its future, so a place within reach right now is never
    /// counted as lost.
    /// </summary>
    HashSet<Situation> FindFuture(Situation situation)
    {
        var future = new HashSet<Situation> { situation };
        var open = new Queue<Situation>(future);
        while (open.TryDequeue(out var present))
        {
            foreach (var next in situations[present].Where(future.Add))
                open.Enqueue(next);
        }
        return future;
    }

    /// <summary>
    /// Gives the position after the next move, or null if the lever cannot be moved. With three
    /// states a cycling lever goes 0, 1, 2 and back to 0; any other goes from 0 to 1 once and then
    /// stays.
    /// </summary>
    int? FindNextPosition(Situation situation, int index)
    {
        var trigger = Triggers[index];
        var position = situation.Get(index);
        if (puzzle?.OwnersToConditions!.FirstOrDefault(owner => owner.OwnerId == trigger.Id) is { } lockedBy)
        {
            // A locked lever moves only while every trigger of the puzzle stands in its wanted
            // state. TargetStates is matched by index to TriggerIds, not to the stage's own order
            // of triggers, hence FindTrigger.
            var wanted = puzzle.TriggersInTargetStatesConditions!.Single(condition => condition.Id == lockedBy.ConditionId).TargetStates;
            if (puzzle.TriggerIds.Index().Any(other => situation.Get(FindTrigger(other.Item)) != wanted[other.Index]))
                return null;
        }
        return trigger.Behavior == PuzzleTriggerBehavior.CyclesStates ? (position + 1) % trigger.States!.Count : position == 0 ? 1 : null;
    }

    int FindTrigger(string id) => Triggers.ToList().FindIndex(trigger => trigger.Id == id);

    bool IsOpen(AdventurePuzzleTargetDefinition gate, Situation situation)
    {
        var positions = Triggers.Index().Where(trigger => trigger.Item.TargetIds.Contains(gate.Id)).Select(trigger => situation.Get(trigger.Index)).ToList();
        // A cycling gate adds up its levers: 1 and 2 with three states give 3 % 3, state 0. Any
        // other gate takes state 1 only when all its levers stand at 1. Without levers a cycling
        // gate is in state 0 and any other in state 1.
        var state = gate.Behavior == PuzzleTargetBehavior.CycleStates ? positions.Sum() % gate.States!.Count : positions.TrueForAll(position => position == 1) ? 1 : 0;
        return gate.States![state].IsUnlocked;
    }

    bool IsAt(AdventurePuzzleTargetDefinition gate, TileIndex tile) => At(stage.Nodes!.First(node => node.Id == gate.Id)) == tile;

    /// <summary>
    /// Neighbouring tiles count too, because a portal, a lever or a closed gate is itself solid and
    /// could not be stepped on.
    /// </summary>
    bool Touches(Situation situation, string placeId)
    {
        if (touched.TryGetValue((situation, placeId), out var isTouched)) return isTouched;
        var place = At(stage.Nodes!.First(node => node.Id == placeId));
        return touched[(situation, placeId)] = Flood(situation).Any(tile => tile == place || grid.AreNeighbours(tile, place));
    }

    /// <summary>All ground on the player's side.</summary>
    HashSet<TileIndex> Flood(Situation situation)
    {
        if (!floods.TryGetValue(situation, out var ground)) floods[situation] = ground = Flood(situation, null);
        return ground;
    }

    /// <summary>
    /// Floods the ground with one more tile shut, if closed is given. FindMissedQuests shuts the
    /// quest's own tile and floods from the entrance: if the end can still be reached, the quest
    /// can be passed by. The extra tile matters only for node types without a case of their own;
    /// null shuts nothing. This overload does not use the stored floods.
    /// </summary>
    HashSet<TileIndex> Flood(Situation situation, TileIndex? closed)
    {
        var solid = stage.Nodes!.Where(node => node.NodeType switch
        {
            AdventureNodeType.Portal or AdventureNodeType.PortalBackward => true,
            AdventureNodeType.PuzzleTrigger => !AdventureConstants.IsEmptyPuzzleNode(
                Triggers[FindTrigger(node.Id)].States![situation.Get(FindTrigger(node.Id))].TileId),
            AdventureNodeType.PuzzleTarget => !IsOpen(Gates.First(gate => gate.Id == node.Id), situation),
            _ => At(node) == closed,
        }).Select(At).ToHashSet();
        // The starting tile is taken without a test, so a player in a gate that has just closed
        // still has ground to stand on.
        var reached = new HashSet<TileIndex> { situation.Side };
        var open = new Queue<TileIndex>(reached);
        while (open.TryDequeue(out var tile))
        {
            foreach (var next in grid.GetNeighbours(tile))
            {
                // Add comes last, so that only tiles that can be walked on are remembered, and
                // each is queued once.
                if (grid.IsWithinMap(next) && !grid.HasFlags(next, AdventureTileFlags.Collision) && !solid.Contains(next) && reached.Add(next))
                    open.Enqueue(next);
            }
        }
        return reached;
    }

    bool IsBesideTheEnd(TileIndex tile) => stage.Nodes!.Any(node =>
        node.NodeType is AdventureNodeType.End or AdventureNodeType.Portal && grid.AreNeighbours(tile, At(node)));

    static TileIndex At(AdventureNodeDefinition node) => new(node.XCoord, node.YCoord);

    /// <param name="Positions">Of the triggers, in their order.</param>
    /// <param name="Side">The first tile of all ground that the player can reach.</param>
    readonly record struct Situation(string Positions, TileIndex Side)
    {
        /// <summary>
        /// "0,2,1" gives 2 for trigger 1. As text the positions are compared by value, which lets a
        /// Situation serve as a key; an array would be compared by reference.
        /// </summary>
        public int Get(int trigger) => int.Parse(Positions.Split(',')[trigger], CultureInfo.InvariantCulture);
    }
}
