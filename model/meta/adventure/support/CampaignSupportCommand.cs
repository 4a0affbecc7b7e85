namespace Corvel.Model.Adventure;

using Newtonsoft.Json;

/// <summary>
/// Customer support repairs a campaign. The command checks what it is told and leaves an action for the next time the player
/// opens the campaign. What cannot be done is logged and left alone.
/// </summary>
public abstract class CampaignSupportCommand : SupportCommand, ITrustedCommandWithDependencies
{
    [JsonProperty("Adventure")] ModelRef<IAdventureModel>? _adventure;
    [JsonProperty] string _campaignId = "";

    protected CampaignSupportCommand() { }

    protected CampaignSupportCommand(IAdventureModel adventureModel, string campaignId)
    {
        campaignId.ThrowIfNullOrEmpty(nameof(campaignId));
        _adventure = adventureModel.ToRef();
        _campaignId = campaignId;
    }

    public override void SetModelRefs(ModelManager modelManager)
    {
        FindAdventure(modelManager.Primary);
        base.SetModelRefs(modelManager);
    }

    public IEnumerable<ModelRef> GetDynamicDependencies(IPrimaryModel primaryModel)
    {
        FindAdventure(primaryModel);
        var adventure = _adventure.GetRequired();
        return adventure.CampaignProgress.TryGetValue(_campaignId, out var campaign)
            ? [campaign]
            : [adventure.EventCampaignContainer!];
    }

    public override void Execute(ModelCommandContext context)
    {
        var adventure = _adventure.GetRequired();
        var campaign = FindPowerGatedCampaign(adventure, out var reason) ?? FindEventCampaign(adventure, ref reason);
        var action = campaign is null ? null : CreateAction(campaign, out reason);
        if (action is not null)
            adventure.SupportStorage.AddSupportAction(campaign!.CampaignDefinitionId, action);
        else if (reason.Length > 0)
            context.BroxContext.LoggingService.Error(() => reason);
    }

    /// <summary>A campaign of a player who is away may not be loaded: then only its name is known.</summary>
    public override string? FindObstacle()
    {
        var adventure = _adventure.GetRequired();
        var campaign = FindPowerGatedCampaign(adventure, out var reason) ?? FindEventCampaign(adventure, ref reason);
        if (campaign is null) return adventure.CampaignProgress.ContainsKey(_campaignId) ? null : reason;
        if (CreateAction(campaign, out reason) is not null) return FindObstacle(campaign);
        return reason.Length > 0 ? reason : "There is nothing to change";
    }

    /// <summary>Null, with the reason, when there is nothing sensible to do.</summary>
    protected abstract SupportAction? CreateAction(CampaignProgressModel campaign, out string reason);

    /// <summary>Why the action would find nothing to do when the player opens the campaign.</summary>
    protected virtual string? FindObstacle(CampaignProgressModel campaign) => null;

    CampaignProgressModel? FindPowerGatedCampaign(IAdventureModel adventure, out string reason)
    {
        var known = adventure.CampaignProgress.TryGetValue(_campaignId, out var campaign);
        reason = $"Trying to execute a {GetType().Name} against a power-gated campaign with campaign-id {_campaignId}, but "
            + (known ? "its model is not loaded." : "no model for it exists.");
        return campaign?.Ref;
    }

    CampaignProgressModel? FindEventCampaign(IAdventureModel adventure, ref string reason)
    {
        if (adventure.EventProgressModel is { } campaign && campaign.CampaignDefinitionId == _campaignId)
            return campaign;
        reason += $"Trying to execute a {GetType().Name} against an event campaign with campaign-id {_campaignId}, but "
            + adventure switch
            {
                { EventCampaignContainer: null } => "no container-model for it exists.",
                { EventProgressModel: null } => "its container-model is not loaded.",
                _ => $"the found model is for an event campaign with campaign-id {adventure.EventProgressModel.CampaignDefinitionId}.",
            };
        return null;
    }

    void FindAdventure(IPrimaryModel player) => _adventure = ((IAdventureModel)((PlayerModel)player).AdventureModel!).ToRef();
}
