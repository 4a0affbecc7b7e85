namespace Corvel.Model.Adventure;

using System.Diagnostics.CodeAnalysis;

/// <summary>One stage as the player walks it: its tiles, what stands on them, and where the player is.</summary>
public interface IAdventureMapModel : IFogTileIndexProvider, IClearFog, IModel
{
    IReadOnlyList<IAdventureNode> Nodes { get; }

    ITileGrid TileGrid { get; }

    /// <summary>Where the player stands.</summary>
    TileIndex CurrentTile { get; set; }

    bool Started { get; }

    /// <summary>Tests nothing: ask <see cref="IsPathValid"/> first.</summary>
    void MoveToTile(TilePath path);

    bool IsPathValid(TilePath path);

    bool TryFindNodeByTileIndex(TileIndex tile, [NotNullWhen(true)] out IAdventureNode? node);

    bool TryFindNodeById(string nodeId, [NotNullWhen(true)] out IAdventureNode? node);

    bool IsNeighbourToCurrent(TileIndex tile);

    /// <summary>The player stands beside it, or on it where the stage begins.</summary>
    bool IsNodeWithinInteractionRange(IAdventureNode node);

    void AddNode(AdventureGraphNode node);

    void RemoveNodeWithId(string nodeId);

    /// <summary>Fails when there is none.</summary>
    IAdventureNode GetNode(string nodeId);

    IReadOnlyList<IAdventureNode> GetPuzzleTargetNodes();

    IReadOnlyList<IAdventureNode> GetPuzzleTriggerNodes();

    IReadOnlyList<IAdventureNode> GetNodesOfType(AdventureNodeType nodeType);

    /// <summary>Without those in areas that are hidden still.</summary>
    IReadOnlyList<IAdventureNode> GetVisibleNodes();

    IEnumerable<AdventureNodeStep> GetNodeSteps(NodeStepType stepType);

    IReadOnlyList<IAdventureNode> GetNodesWithUncompletedStepType(NodeStepType stepType);

    /// <summary>Puts there what the trigger looks like now; nothing where nothing is to be seen.</summary>
    void AddNodeForPuzzleTrigger(IReadOnlyPuzzleTrigger puzzleTrigger, string stageId, IAdventureDefinitionProvider definitionProvider);

    /// <summary>Takes away what stood there, if anything did.</summary>
    void RemoveNodeOfPuzzleTrigger(IReadOnlyPuzzleTrigger puzzleTrigger);

    void AddNodeForPuzzleTarget(IReadonlyPuzzleTarget puzzleTarget, string stageId, IAdventureDefinitionProvider definitionProvider);

    void RemoveNodeOfPuzzleTarget(IReadonlyPuzzleTarget puzzleTarget);
}
