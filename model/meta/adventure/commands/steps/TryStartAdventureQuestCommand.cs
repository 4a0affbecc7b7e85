namespace Corvel.Model.Adventure.Commands;

using Newtonsoft.Json;

/// <summary>Takes on the quest that somebody beside the player has to give.</summary>
public sealed class TryStartAdventureQuestCommand : ModelCommand
{
    [JsonProperty] ModelRef<ICampaignQuestListModel>? _questListModel;
    [JsonProperty] ModelRef<IAdventureMapModel>? _mapModel;
    [JsonProperty] ModelRef<IAdventureModel>? _adventureModel;
    [JsonProperty] ModelRef<IIocProviderModel>? _iocProvider;
    [JsonProperty] TileIndex _targetTile;

    public TryStartAdventureQuestCommand() { }

    public TryStartAdventureQuestCommand(
        IAdventureModel adventureModel,
        ICampaignQuestListModel questListModel,
        IAdventureMapModel mapModel,
        IIocProviderModel iocProvider,
        TileIndex targetNode)
    {
        _adventureModel = adventureModel.ToRef();
        _questListModel = questListModel.ToRef();
        _mapModel = mapModel.ToRef();
        _iocProvider = iocProvider.ToRef();
        _targetTile = targetNode;
    }

    public override void Execute(ModelCommandContext context)
    {
        var map = _mapModel.GetRequired();
        if (!map.TryFindNodeByTileIndex(_targetTile, out var node))
            throw new InvalidOperationException($"Node not found with tile index {_targetTile}");
        if (!map.IsNodeWithinInteractionRange(node))
            throw new InvalidOperationException(
                $"Trying to start quest from node at {_targetTile} but the node is not within interaction range");
        var step = node.GetCurrentStep(
            NodeStepType.StartQuest, actual => $"Current step should be {NodeStepType.StartQuest} but is actually {actual}");

        var quests = _questListModel.GetRequired();
        if (!quests.HasQuest(step.Param1))
            quests.StartQuest(context.GetAdventureData().GetAdventureQuestDefinition(step.Param1));
        var adventure = _adventureModel.GetRequired();
        _iocProvider.CompleteCurrentStep(node.Id, adventure.GetCurrentCampaignProgressModel());
        adventure.SaveCurrentCampaignDetails();
    }
}
