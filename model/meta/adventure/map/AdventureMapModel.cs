/*
 * Keeps the state of one stage in play: its nodes, its tile grid, the player's tile and whether
 * play has started. Initialize fills these from the stage definition and must come before anything
 * that asks the grid, unless the state was read from JSON; Start then checks the graph. Questions
 * about ways and fog go to the grid, while questions about nodes search the list. The puzzle
 * methods change both, since a node in the list and the Interactable flag of its tile are stored
 * apart.
 */
namespace Corvel.Model.Adventure;

using System.Diagnostics.CodeAnalysis;
using Newtonsoft.Json;

/// <inheritdoc cref="IAdventureMapModel" />
public sealed class AdventureMapModel : Orlend.Sdk.ModelFramework.Model, IAdventureMapModel
{
    /// <summary>In the order of the stage; what puzzles put there stands last.</summary>
    [JsonProperty]
    List<AdventureGraphNode> _nodeGraph = [];

    [JsonProperty]
    TileGrid _tileGrid = null!;

    /// <summary>The stage from which the map was made.</summary>
    public string StageId { get; set; } = null!;

    public TileIndex CurrentTile { get; set; }

    public bool Started { get; set; }

    /// <summary>
    /// A live view of the list, left out of the JSON because the field behind it is already written
    /// there.
    /// </summary>
    [JsonIgnore]
    public IReadOnlyList<IAdventureNode> Nodes => _nodeGraph;

    [JsonIgnore]
    public ITileGrid TileGrid => _tileGrid;

    /// <summary>Takes over tiles and nodes of the stage, with the player where it begins.</summary>
    public void Initialize(AdventureStageDefinition stage)
    {
        stage.ThrowIfNull(nameof(stage));
        StageId = stage.Id;
        // Copies the flags, so clearing fog during play does not change the stage definition.
        _tileGrid = new TileGrid(stage.StageFlagsDefinition!, new HexGridDirectionOffsetProvider());
        // Builds new nodes with step sequences of their own, so progress is kept here and not in
        // the definition. A stage without a node list fails.
        _nodeGraph =
        [
            .. stage.Nodes!.Select(node => new AdventureGraphNode(
                node.Id, node.XCoord, node.YCoord, node.NodeType, AdventureNodeStep.CreateSequence(node.NodeStepDefinitions))),
        ];
        // Without a start node the player's tile stays as it was; Start is what insists on exactly
        // one.
        if (_nodeGraph.FindLast(node => node.NodeType == AdventureNodeType.Start) is { } start)
            CurrentTile = start.Coordinates;
    }

    // --- Playing ---

    public void Start()
    {
        if (Started) throw new InvalidOperationException("Campaign has been initialized.");
        Started = true;
        if (_nodeGraph.Count(node => node.NodeType == AdventureNodeType.Start) != 1)
            throw new InvalidOperationException("The graph must have exactly one enter node.");
        // A portal counts as a way out too, so a stage needs no End node if it has one.
        if (!_nodeGraph.Exists(node => node.NodeType is AdventureNodeType.End or AdventureNodeType.Portal))
            throw new InvalidOperationException("The graph must have at least one exit node.");
    }

    /// <summary>
    /// Changes nothing; it only makes sure that Start has been called before play goes on.
    /// </summary>
    public void Continue()
    {
        if (!Started) throw new InvalidOperationException("Campaign hasn't been initialized. Call Start() first.");
    }

    /// <summary>
    /// The target is the first entry of the path, because paths run from their end back to their
    /// beginning.
    /// </summary>
    public void MoveToTile(TilePath path) => CurrentTile = path.TargetTile;

    public bool IsPathValid(TilePath path) => _tileGrid.IsPathValid(path);

    public bool IsNeighbourToCurrent(TileIndex tile) => _tileGrid.AreNeighbours(CurrentTile, tile);

    /// <summary>
    /// Initialize puts the player on the start node itself, and a tile is no neighbour of its own,
    /// so that node needs a test for the same tile.
    /// </summary>
    public bool IsNodeWithinInteractionRange(IAdventureNode node) => node.NodeType == AdventureNodeType.Start
        ? node.Coordinates == CurrentTile
        : IsNeighbourToCurrent(node.Coordinates);

    // --- Fog ---

    public IEnumerable<TileIndex> GetFogTileIndices() => _tileGrid.GetFogTileIndices();

    public IEnumerable<TileIndex> GetVisibleFogTileIndices() => _tileGrid.GetVisibleFogTileIndices();

    public bool HasFogAt(TileIndex coordinates) => _tileGrid.HasFogAt(coordinates);

    public IReadOnlyList<TileIndex> GetAllFogWithinDistance(TileIndex center, int distanceFromCenter) =>
        _tileGrid.GetAllFogWithinDistance(center, distanceFromCenter);

    public IReadOnlyList<TileIndex> ClearFogAt(TileIndex center, int distanceFromCenter)
    {
        // The centre must touch the player's tile. The player's own tile is refused as well,
        // having no zero step among its neighbours.
        if (!IsNeighbourToCurrent(center))
            throw new InvalidOperationException("None of the fog tiles are neighbours to current position");
        // The list is complete before the first tile is cleared, so clearing cannot change what is
        // returned. With distance 1 it holds at most seven tiles: the centre and its six
        // neighbours. Fog on hidden tiles stays.
        var cleared = GetAllFogWithinDistance(center, distanceFromCenter);
        foreach (var tile in cleared)
            _tileGrid.RemoveFogTileAt(tile);
        return cleared;
    }

    // --- Nodes ---

    public bool TryFindNodeByTileIndex(TileIndex tile, [NotNullWhen(true)] out IAdventureNode? node)
    {
        // Takes the first match, so where two nodes share a tile, one from the stage wins over one
        // added later.
        node = _nodeGraph.Find(node => node.Coordinates == tile);
        return node is not null;
    }

    public bool TryFindNodeById(string nodeId, [NotNullWhen(true)] out IAdventureNode? node)
    {
        // Takes the last match, so a node added later wins over an earlier one with the same id.
        node = _nodeGraph.FindLast(node => node.Id == nodeId);
        return node is not null;
    }

    public IAdventureNode GetNode(string nodeId) => TryFindNodeById(nodeId, out var node)
        ? node
        : throw new InvalidOperationException($"Node with id {nodeId} does not exist");

    public IReadOnlyList<IAdventureNode> GetPuzzleTargetNodes() => GetNodesOfType(AdventureNodeType.PuzzleTarget);

    public IReadOnlyList<IAdventureNode> GetPuzzleTriggerNodes() => GetNodesOfType(AdventureNodeType.PuzzleTrigger);

    public IReadOnlyList<IAdventureNode> GetNodesOfType(AdventureNodeType nodeType) =>
        _nodeGraph.FindAll(node => node.NodeType == nodeType);

    /// <summary>
    /// Asks the grid about the tile under each node, so a node placed outside the map makes this
    /// throw.
    /// </summary>
    public IReadOnlyList<IAdventureNode> GetVisibleNodes() => _nodeGraph.FindAll(node => !_tileGrid.IsTileHidden(node.Coordinates));

    /// <summary>
    /// Runs as it is read: adding or removing nodes during the loop makes the loop fail.
    /// </summary>
    public IEnumerable<AdventureNodeStep> GetNodeSteps(NodeStepType stepType) =>
        _nodeGraph.SelectMany(node => node.NodeSteps).Where(step => step.NodeStepType == stepType);

    public IReadOnlyList<IAdventureNode> GetNodesWithUncompletedStepType(NodeStepType stepType) =>
        _nodeGraph.FindAll(node => node.NodeSteps.Any(step => step.NodeStepType == stepType && !step.StepCompleted));

    /// <summary>
    /// Changes the list alone. The Interactable flag of the tile is left to the caller, and a node
    /// already there with the same id is not replaced.
    /// </summary>
    public void AddNode(AdventureGraphNode node) => _nodeGraph.Add(node);

    /// <summary>
    /// An unknown id throws in GetNode before anything is removed.
    /// </summary>
    public void RemoveNodeWithId(string nodeId) => _nodeGraph.Remove((AdventureGraphNode)GetNode(nodeId));

    // --- Puzzles ---

    public void AddNodeForPuzzleTrigger(
        IReadOnlyPuzzleTrigger puzzleTrigger, string stageId, IAdventureDefinitionProvider definitionProvider)
    {
        var definition = definitionProvider.GetPuzzleTriggerDefinition(stageId, puzzleTrigger.Id);
        var state = definition.States![puzzleTrigger.State];
        // An empty state gets neither node nor flag, which is why removal must cope with finding
        // no node.
        if (AdventureConstants.IsEmptyPuzzleNode(state.TileId)) return;
        AddNode(new AdventureGraphNode(
            definition.Id,
            definition.Coordinates.X,
            definition.Coordinates.Y,
            AdventureNodeType.PuzzleTrigger,
            AdventureNodeStep.CreateSequence(state.NodeStepDefinitions)));
        // Marks the tile as a node, so that paths may lead onto it even when it has other flags.
        _tileGrid.AddNodeTileAt(definition.Coordinates);
    }

    public void RemoveNodeOfPuzzleTrigger(IReadOnlyPuzzleTrigger puzzleTrigger) => RemovePuzzleNode(puzzleTrigger.Id);

    public void AddNodeForPuzzleTarget(
        IReadonlyPuzzleTarget puzzleTarget, string stageId, IAdventureDefinitionProvider definitionProvider)
    {
        var definition = definitionProvider.GetPuzzleTargetDefinition(stageId, puzzleTarget.Id);
        var state = definition.States![puzzleTarget.State];
        if (AdventureConstants.IsEmptyPuzzleNode(state.TileId)) return;
        // A target takes its place from its state, where a trigger takes it from its definition,
        // so a target can stand elsewhere after a change of state. Remove the old node before
        // adding the new one.
        var node = new AdventureGraphNode(
            definition.Id,
            state.XCoord,
            state.YCoord,
            AdventureNodeType.PuzzleTarget,
            AdventureNodeStep.CreateSequence(state.NodeStepDefinitions));
        AddNode(node);
        // An unlocked target gets its node in the list, but the flags of its tile stay as they
        // are.
        if (!state.IsUnlocked) _tileGrid.AddNodeTileAt(node.Coordinates);
    }

    public void RemoveNodeOfPuzzleTarget(IReadonlyPuzzleTarget puzzleTarget) => RemovePuzzleNode(puzzleTarget.Id);

    void RemovePuzzleNode(string id)
    {
        // The node is fetched before it leaves the list, because its own coordinates say which
        // tile to clear; the current state may already name another place.
        if (!TryFindNodeById(id, out var node)) return;
        RemoveNodeWithId(id);
        _tileGrid.RemoveNodeTileAt(node.Coordinates);
    }
}
