namespace Corvel.UI.Battlepass;

/// <summary>How far it is from one milestone to the next. Either may be missing: before the first and after the last.</summary>
public interface IBattlepassMilestoneDataProvider
{
    /// <summary>From 0 to 1.</summary>
    float GetProgressBetweenMilestones(BattlepassMilestoneDefinition? from, BattlepassMilestoneDefinition? to);

    /// <summary>What is written at a milestone.</summary>
    int GetMilestoneDisplayNumber(BattlepassMilestoneDefinition milestone) => milestone.RequiredCurrencyAmount;
}

/// <summary>The way is as long as what has to be collected.</summary>
public sealed class DefaultMilestoneDataProvider(PlayerInventory inventory, ShopDataContainer shopData) : IBattlepassMilestoneDataProvider
{
    public float GetProgressBetweenMilestones(BattlepassMilestoneDefinition? from, BattlepassMilestoneDefinition? to)
    {
        if (to is null) return 1;
        var (reached, wanted) = (from?.RequiredCurrencyAmount ?? 0, to.RequiredCurrencyAmount);
        var collected = inventory.GetAmountWithDefinitionId(shopData.GetBattlepass(to.BattlepassDefinitionId).CurrencyToFollow);
        return reached == wanted ? 0 : Math.Clamp((float)(collected - reached) / (wanted - reached), 0, 1);
    }
}

/// <summary>Each milestone is a chapter of the story, and the way there as long as its missions.</summary>
public sealed class ChapterRewardsMilestoneDataProvider(IStoryProvider story, StoryProgressModel progress) : IBattlepassMilestoneDataProvider
{
    public float GetProgressBetweenMilestones(BattlepassMilestoneDefinition? from, BattlepassMilestoneDefinition? to)
    {
        if (to is null) return 1;
        var chapter = to.RequiredCurrencyAmount;
        if (progress.DefaultDifficultyChapter != chapter) return 0;
        var missions = story.GetChapterMissionCount(chapter);
        return missions == 0 ? 0 : Math.Clamp((progress.DefaultDifficultyMission - 1f) / missions, 0, 1);
    }
}
