namespace Corvel.Model.Adventure;

using Newtonsoft.Json;

public sealed class ResetCampaignSupportCommand : CampaignSupportCommand
{
    public ResetCampaignSupportCommand() { }

    public ResetCampaignSupportCommand(IAdventureModel adventureModel, string campaignId) : base(adventureModel, campaignId) { }

    protected override SupportAction? CreateAction(CampaignProgressModel campaign, out string reason)
    {
        reason = "";
        return new ResetCampaignSupportAction();
    }

    protected override string? FindObstacle(CampaignProgressModel campaign) =>
        campaign.CampaignStarted ? null : $"The player has not started {campaign.CampaignDefinitionId}";
}

public sealed class CompleteQuestSupportCommand : CampaignSupportCommand
{
    [JsonProperty] string _questId = "";

    public CompleteQuestSupportCommand() { }

    public CompleteQuestSupportCommand(string questId, IAdventureModel adventureModel, string campaignId)
        : base(adventureModel, campaignId) => _questId = questId;

    protected override SupportAction? CreateAction(CampaignProgressModel campaign, out string reason)
    {
        reason = $"Invalid quest id {_questId}";
        return string.IsNullOrEmpty(_questId) ? null : new CompleteQuestSupportAction(_questId);
    }

    protected override string? FindObstacle(CampaignProgressModel campaign) =>
        campaign.QuestList.HasQuest(_questId) ? null : $"The player has no quest with id {_questId}";
}

public sealed class CompleteNodeSupportCommand : CampaignSupportCommand
{
    [JsonProperty] string _nodeId = "";

    public CompleteNodeSupportCommand() { }

    public CompleteNodeSupportCommand(IAdventureModel adventureModel, string campaignId, string nodeId)
        : base(adventureModel, campaignId)
    {
        nodeId.ThrowIfNullOrEmpty(nameof(nodeId));
        _nodeId = nodeId;
    }

    /// <summary>Only the stage in which the player stands is searched.</summary>
    protected override SupportAction? CreateAction(CampaignProgressModel campaign, out string reason)
    {
        reason = string.IsNullOrEmpty(_nodeId) ? "Node ID is null or empty" : $"Node not found with ID {_nodeId}";
        return campaign.HasNode(_nodeId) ? new CompleteNodeSupportAction(_nodeId) : null;
    }
}

public sealed class ModifyPlayerRelicsSupportCommand : CampaignSupportCommand
{
    [JsonProperty] string _relicsToAdd = "";
    [JsonProperty] string _relicsToRemove = "";

    public ModifyPlayerRelicsSupportCommand() { }

    public ModifyPlayerRelicsSupportCommand(
        string relicsToAdd, string relicsToRemove, IAdventureModel adventureModel, string campaignId)
        : base(adventureModel, campaignId)
    {
        _relicsToAdd = relicsToAdd;
        _relicsToRemove = relicsToRemove;
    }

    protected override SupportAction? CreateAction(CampaignProgressModel campaign, out string reason)
    {
        reason = "Null or empty input values provided";
        return string.IsNullOrEmpty(_relicsToAdd) && string.IsNullOrEmpty(_relicsToRemove)
            ? null
            : new ModifyRelicsSupportAction(_relicsToAdd ?? "", _relicsToRemove ?? "");
    }
}

public sealed class ModifyPlayerAlliesSupportCommand : CampaignSupportCommand
{
    [JsonProperty] string _alliesToAdd = "";
    [JsonProperty] string _allyRefIdsToRemove = "";

    public ModifyPlayerAlliesSupportCommand() { }

    public ModifyPlayerAlliesSupportCommand(
        string alliesToAdd, string allyRefIdsToRemove, IAdventureModel adventureModel, string campaignId)
        : base(adventureModel, campaignId)
    {
        _alliesToAdd = alliesToAdd;
        _allyRefIdsToRemove = allyRefIdsToRemove;
    }

    protected override SupportAction? CreateAction(CampaignProgressModel campaign, out string reason)
    {
        reason = "";
        return string.IsNullOrEmpty(_alliesToAdd) && string.IsNullOrEmpty(_allyRefIdsToRemove)
            ? null
            : new ModifyAlliesSupportAction(_alliesToAdd ?? "", _allyRefIdsToRemove ?? "");
    }
}
