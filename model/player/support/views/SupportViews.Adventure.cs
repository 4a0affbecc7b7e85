namespace Corvel.Model.PlayerSupport;

using System.Globalization;

public static partial class SupportViews
{
    static void ListAdventureInfo(IContentManager contentManager, IPrimaryModel primaryModel, ISupportViewBuilder builder) =>
        ListCampaigns(Validate(contentManager, primaryModel, builder), builder, width: 3, campaign =>
        [
            ["Started", $"{campaign.Started}"],
            ["Completion", ((float)campaign.CompletionPercentage).ToString("P", CultureInfo.InvariantCulture)],
            ["Current stage Id", campaign.CurrentStageId],
            ["Current tile coordinates", $"{campaign.CurrentTileCoordinates}"],
            ["Quests completed", $"{campaign.CompletedQuestCount} / {campaign.AvailableQuestCount}"],
            ["Rewards claimed", $"{campaign.ClaimedStepRewardCount} / {campaign.AvailableStepRewardCount}"],
        ]);

    static void ListAdventureAllies(IContentManager contentManager, IPrimaryModel primaryModel, ISupportViewBuilder builder) =>
        ListCampaigns(Validate(contentManager, primaryModel, builder), builder, width: 5, campaign =>
            campaign.Allies.Select(ally => (string[])[ally.DefinitionId, $"{ally.RefId}", $"{ally.Level}", $"{ally.Rarity}"]));

    static void ListAdventureRelics(IContentManager contentManager, IPrimaryModel primaryModel, ISupportViewBuilder builder) =>
        ListCampaigns(Validate(contentManager, primaryModel, builder), builder, width: 2, campaign =>
            campaign.RelicIds.Select(relic => (string[])[relic]));

    static void ListAdventureQuests(IContentManager contentManager, IPrimaryModel primaryModel, ISupportViewBuilder builder) =>
        ListCampaigns(Validate(contentManager, primaryModel, builder), builder, width: 3, campaign =>
            campaign.QuestsSnapshots.Select(quest => (string[])[quest.Id, $"{quest.CurrentProgress} / {quest.RequiredProgress}"]));

    static void ListAdventureRewards(IContentManager contentManager, IPrimaryModel primaryModel, ISupportViewBuilder builder) =>
        ListCampaigns(Validate(contentManager, primaryModel, builder), builder, width: 3, campaign =>
            campaign.ClaimedStepRewards.Select(reward => (string[])[reward.NodeId, reward.StepId]));

    /// <summary>A row with the campaign, and below it, one column further in, what there is to tell.</summary>
    static void ListCampaigns(PlayerModel player, ISupportViewBuilder builder, int width, Func<CampaignDetails, IEnumerable<string[]>> rowsOf)
    {
        foreach (var campaign in player.AdventureModel?.GetAllCampaignDetails() ?? [])
        {
            builder.AddRow(width, campaign.CampaignId);
            foreach (var row in rowsOf(campaign))
                builder.AddRow(width, [null, .. row]);
        }
    }
}
