namespace Corvel.Model;

using System.Diagnostics.CodeAnalysis;
using System.Globalization;
using Newtonsoft.Json;

/// <summary>One stage of a portal run, through which the player finds a way from node to node.</summary>
public sealed class PortalStageNode : MissionWorkflow<PortalMissionNode, PortalEdge>
{
    public PortalStageNode()
    {
        AddLoggingService(new NullLogger());
        AddStateProvider(new MissionStateProvider());
    }

    public PortalStageNode(int stage, StageDefinition definition) : this()
    {
        Stage = stage;
        Id = stage.ToString(CultureInfo.InvariantCulture);
        StageName = definition.Id;
        PortalTileset = definition.Tileset;
    }

    public bool IsCurrentNode { get; set; }

    /// <summary>Counts from 1.</summary>
    public int Stage { get; set; }

    /// <summary>The id of the stage in content.</summary>
    public string? StageName { get; set; }

    public string? PortalTileset { get; set; }

    /// <summary>The node chosen for the next battle.</summary>
    [JsonIgnore]
    public string? SelectedNodeId { get; set; }

    /// <summary>Where the player stands: at the entry, then at the last completed node.</summary>
    [JsonIgnore]
    public string? CurrentPlayerNodeId
    {
        get => field ?? (Nodes.Where(node => node.IsMissionCompleted).MaxBy(node => node.Step) ?? EntryNodes.FirstOrDefault())?.Id;
        set;
    }

    /// <summary>One way out is enough.</summary>
    public bool IsStageCompleted => ExitNodes.Any(node => node.IsMissionCompleted);

    public PortalMissionNode? GetCurrentNode() => Nodes.FirstOrDefault(node => node.IsCurrentNode);

    public PortalMissionNode? FindNodeById(string? id) => Nodes.FirstOrDefault(node => node.Id == id);

    /// <summary>Puts the player at the one place where the stage begins.</summary>
    public void Enter()
    {
        EntryNodes.Single().IsCurrentNode = true;
        Update();
    }

    public void MoveToNode(PortalMissionNode? node)
    {
        EnsureNodeAvailable(node);
        foreach (var other in Nodes)
            other.IsCurrentNode = other == node;
        Update();
    }

    public void CompleteCurrentNode()
    {
        var node = GetCurrentNode();
        EnsureNodeAvailable(node);
        node.IsMissionCompleted = true;
        CurrentPlayerNodeId = node.Id;
        Update();
    }

    /// <summary>A node is open when it is reached and not completed.</summary>
    public void EnsureNodeAvailable([NotNull] PortalMissionNode? node)
    {
        node.ThrowIfNull(nameof(node));
        ThrowUnlessAvailable(node.Id, GetNodeState(node));
    }

    internal static void ThrowUnlessAvailable(string id, MissionStateFlags state)
    {
        if (state != MissionStateFlags.Available)
            throw new InvalidOperationException($"Expected target node {id} state {MissionStateFlags.Available}, but it is {state}");
    }
}
