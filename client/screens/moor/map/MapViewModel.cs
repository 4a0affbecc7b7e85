namespace Corvel.UI.Adventure;

using System.Globalization;

/// <summary>What stands around the land: where the player is, and how far.</summary>
public sealed class MapViewModel(ICampaignController controller, IAdventureDefinitionProvider definitions, PlayerModel player, ILocalizationProvider localization) : IViewModel
{
    ICampaignProgressModel Campaign => controller.Campaign;

    public string Title => localization.Get(definitions.GetAdventureStageDefinition(Campaign.CurrentStageId).TitleLocalizationId!);

    /// <summary>
    /// Stages are counted where one follows the other. Where the way parts, the player sees one end only; a single stage has the
    /// name of its book.
    /// </summary>
    public string Subtitle => Campaign.Stages.Count == 1 ? "" : Campaign.Stages.Any(stage => IsFork(stage.Id)) ? CampaignName : localization.Get(
        "Adventure.Stage.Subtitle", CampaignName,
        Campaign.Stages.Index().First(stage => stage.Item.Id == Campaign.CurrentStageId).Index + 1, Campaign.Stages.Count);

    string CampaignName => localization.Get(definitions.GetCampaignDefinition(Campaign.CampaignDefinitionId)!.CampaignNameLocalizationId!);

    public int UnclaimedQuests => Campaign.QuestList.QuestProgresses.Count(quest => quest.Claimable);

    public string QuestProgress => Count(Campaign.QuestList.CompletedQuestCount, Campaign.QuestList.AvailableQuestCount);

    public string RewardProgress => Count(Campaign.RewardsModel.ClaimedStepRewardCount, Campaign.RewardsModel.AvailableStepRewardCount);

    public int RelicCount => Campaign.RelicStorage.AcquiredRelics.Count;

    public int HeroCount => player.MainInventory.Characters.Concat(controller.GetAllyCharacters()).Count(hero => Campaign.CharacterStatsProvider.GetNormalizedCharacterHealthByRefId(hero.RefId) > 0);

    // --- The quest that is nearest to its end. One that only waits for its reward comes when nothing else is to be done ---

    CampaignQuestProgress? Quest => Campaign.QuestList.QuestProgresses.Where(quest => !quest.RewardsClaimed)
        .OrderBy(quest => quest.QuestCompleted).ThenByDescending(quest => quest.CurrentProgressNormalized).FirstOrDefault();

    public bool HasQuest => Quest is not null;

    public string QuestTitle => Quest is { } quest ? localization.Get(quest.TitleLocalizationId!) : "";

    public float QuestPart => Math.Min(Quest?.CurrentProgressNormalized ?? 0, 1);

    public string QuestCount => Quest?.CurrentProgressString ?? "";

    /// <summary>As long as the player has lifted no fog in this book.</summary>
    public bool ShouldShowFogHint => Campaign.Stages.All(stage =>
        definitions.GetAdventureStageDefinition(stage.Id).StageFlagsDefinition!.Flags.Count(static flag => (flag & AdventureTileFlags.Fog) != 0)
            == stage.MapModel.GetFogTileIndices().Count());

    /// <summary>Two passages lead on from there. The way back does not count.</summary>
    bool IsFork(string stageId) => definitions.GetAdventureStageDefinition(stageId).Nodes!
        .Where(static node => node.NodeType != AdventureNodeType.PortalBackward)
        .SelectMany(static node => node.NodeStepDefinitions ?? []).Where(static step => step.NodeStepType == NodeStepType.SetStage)
        .Select(static step => step.Param1).Distinct().Count() > 1;

    static string Count(int done, int all) => string.Create(CultureInfo.CurrentCulture, $"{done}/{all}");
}
