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

    /// <summary>Puts what the trigger looks like now in the place of what stood there, or nothing if nothing is to be seen.</summary>
    void ReplaceNodeOfPuzzleTrigger(IReadOnlyPuzzleTrigger puzzleTrigger, string stageId, IAdventureDefinitionProvider definitionProvider);

    void ReplaceNodeOfPuzzleTarget(IReadonlyPuzzleTarget puzzleTarget, string stageId, IAdventureDefinitionProvider definitionProvider);
}
