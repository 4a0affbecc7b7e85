/*
 * Finds and checks the node that a command is about, and completes it. A derived command names the
 * kind of node it expects, calls GetStageAndMission before its own work, and ends with
 * CompleteMissionNode if the node is done.
 */
namespace Corvel.Model;

using Newtonsoft.Json;

/// <summary>The player does what a node without a battle is for.</summary>
public abstract class CompletePortalNodeCommandBase(PlayerModel player, string nodeId, IEventRuleBrokerModel ruleBroker)
    : PortalRunCommand(player)
{
    [JsonProperty("NodeId")] string _nodeId = nodeId;
    [JsonProperty] ModelRef<IEventRuleBrokerModel>? _ruleBroker = ruleBroker?.ToRef();

    /// <summary>
    /// Kept so that later calls in the same command skip the search and the checks; it is not
    /// saved.
    /// </summary>
    [JsonIgnore] (PortalStageNode Stage, PortalMissionNode Node)? _resolved;

    protected CompletePortalNodeCommandBase() : this(null!, "", null!) { }

    protected abstract PortalNodeType ExpectedNodeType { get; }

    /// <summary>Fails unless the player can go to the node now, and it is of the right kind.</summary>
    protected (PortalStageNode Stage, PortalMissionNode Node) GetStageAndMission()
    {
        if (_resolved is { } resolved) return resolved;
        var player = FindPlayer() ?? throw new InvalidOperationException("No player available");
        var run = player.Portal ?? throw new InvalidOperationException("No portal available");
        var stage = run.GetCurrentNode() ?? throw new InvalidOperationException("No current stage available");
        var node = stage.FindNodeById(_nodeId) ?? throw new InvalidOperationException($"Unknown node {_nodeId}");
        if (node.NodeType != ExpectedNodeType)
            throw new InvalidOperationException($"Expected node type {ExpectedNodeType}, but node {_nodeId} is {node.NodeType}");
        // The workflows are started before the state of the node is asked for.
        run.StartWorkflows();
        stage.EnsureNodeAvailable(node);
        _resolved = (stage, node);
        return (stage, node);
    }

    protected void CompleteMissionNode()
    {
        var (stage, node) = GetStageAndMission();
        // The move must come first, because CompleteCurrentNode completes whichever node is
        // current.
        stage.MoveToNode(node);
        stage.CompleteCurrentNode();
        // The run is updated after its stage, since whether a stage is completed depends on its
        // nodes.
        Player.Portal!.Update();
        _ruleBroker.GetRequired().EnterGameEventEntries(
            [new GameEventEntry(GameEvent.PortalAdvanceNode, 1, TagParser.FormatGameplayModeTag(GameplayMode.Portal))]);
    }
}
