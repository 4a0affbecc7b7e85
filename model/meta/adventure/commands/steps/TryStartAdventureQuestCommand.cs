namespace Corvel.Model.Adventure.Commands;

using Newtonsoft.Json;

/// <summary>Takes on the quest that somebody beside the player has to give.</summary>
public sealed class TryStartAdventureQuestCommand(
    IAdventureModel adventureModel,
    ICampaignQuestListModel questListModel,
    IAdventureMapModel mapModel,
    IIocProviderModel iocProvider,
    TileIndex targetNode) : ModelCommand
{
    [JsonProperty] ModelRef<ICampaignQuestListModel>? _questListModel = questListModel?.ToRef();
    [JsonProperty] ModelRef<IAdventureMapModel>? _mapModel = mapModel?.ToRef();
    [JsonProperty] ModelRef<IAdventureModel>? _adventureModel = adventureModel?.ToRef();
    [JsonProperty] ModelRef<IIocProviderModel>? _iocProvider = iocProvider?.ToRef();
    [JsonProperty] TileIndex _targetTile = targetNode;

    public TryStartAdventureQuestCommand() : this(null!, null!, null!, null!, default) { }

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
        // There may be no such quest any more.
        if (!quests.HasQuest(step.Param1) && context.GetAdventureData().GetAdventureQuestDefinitions().FirstOrDefault(quest => quest.Id == step.Param1) is { } quest)
            quests.StartQuest(quest);
        var adventure = _adventureModel.GetRequired();
        _iocProvider.CompleteCurrentStep(node.Id, adventure.GetCurrentCampaignProgressModel());
        adventure.SaveCurrentCampaignDetails();
    }
}
