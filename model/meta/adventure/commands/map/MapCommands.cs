namespace Corvel.Model.Adventure.Commands;

using Newtonsoft.Json;

/// <summary>The player has walked.</summary>
public sealed class MoveToAdventureTileCommand : ModelCommand
{
    [JsonProperty] ModelRef<IAdventureModel>? _adventureModel;
    [JsonProperty] ModelRef<ICampaignProgressModel>? _campaignProgress;
    [JsonProperty] TilePath _pathToTile = null!;

    public MoveToAdventureTileCommand() { }

    public MoveToAdventureTileCommand(IAdventureModel adventureModel, ICampaignProgressModel campaignProgress, TilePath path)
    {
        path.ThrowIfNull(nameof(path));
        _adventureModel = adventureModel.ToRef();
        _campaignProgress = campaignProgress.ToRef();
        _pathToTile = path;
    }

    public override void Execute(ModelCommandContext context)
    {
        var map = _campaignProgress.GetRequired().CurrentStage.MapModel;
        if (!map.TileGrid.IsWithinMap(_pathToTile.TargetTile) || !map.IsPathValid(_pathToTile))
            throw new InvalidOperationException($"Path is not valid to {_pathToTile.TargetTile}");
        map.MoveToTile(_pathToTile);
        _adventureModel.GetRequired().SaveCurrentCampaignDetails();
    }
}

/// <summary>Frees the ground where a node stood at which nothing is left to be done.</summary>
public sealed class RemoveNodeTileForCompletedNodeCommand : ModelCommand
{
    [JsonProperty] ModelRef<ICampaignProgressModel>? _campaignProgress;
    [JsonProperty] string _targetNodeId = "";

    public RemoveNodeTileForCompletedNodeCommand() { }

    public RemoveNodeTileForCompletedNodeCommand(ICampaignProgressModel campaignProgress, string targetNodeId)
    {
        campaignProgress.ThrowIfNull(null);
        targetNodeId.ThrowIfNullOrEmpty(null);
        _campaignProgress = campaignProgress.ToRef();
        _targetNodeId = targetNodeId;
    }

    public override void Execute(ModelCommandContext context)
    {
        var map = _campaignProgress.GetRequired().CurrentStage.MapModel;
        if (!map.TryFindNodeById(_targetNodeId, out var node))
            throw new InvalidOperationException($"Cannot find node with id {_targetNodeId}");
        if (!node.IsNodeCompleted)
            throw new InvalidOperationException(
                $"Attempting remove tile flags for node: {_targetNodeId} at: ({node.Coordinates})");
        map.TileGrid.RemoveNodeTileAt(node.Coordinates);
    }
}

/// <summary>Lets nodes be played again whose time to rest is over.</summary>
public sealed class ResetCooldownNodesCommand : ModelCommand
{
    [JsonProperty] ModelRef<ICampaignProgressModel>? _campaignProgress;

    public ResetCooldownNodesCommand() { }

    public ResetCooldownNodesCommand(ICampaignProgressModel campaignProgressModel)
    {
        campaignProgressModel.ThrowIfNull(null);
        _campaignProgress = campaignProgressModel.ToRef();
    }

    public override void Execute(ModelCommandContext context)
    {
        var campaign = _campaignProgress.GetRequired();
        var expired = campaign.NodeCooldownController.GetExpiredCooldowns(context.Time);
        foreach (var node in campaign.Stages.SelectMany(stage => stage.MapModel.Nodes).Where(node => expired.Contains(node.Id)))
            ((AdventureGraphNode)node).ResetNode();
        campaign.NodeCooldownController.ClearExpiredCooldowns(context.Time);
    }
}
