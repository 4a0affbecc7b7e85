namespace Corvel.UI.Adventure;

/// <summary>What people have asked for: first what can be claimed, then what is to be done, then the rest.</summary>
public sealed class AdventureQuestListViewModel(ICampaignQuestListModel questList, IContentManager content) : IViewModel
{
    public ICampaignQuestListModel QuestList => questList;

    public IReadOnlyList<AdventureQuestViewModel> SortedQuestProgresses =>
    [
        .. questList.QuestProgresses.OrderByDescending(quest => quest.Claimable).ThenBy(quest => quest.QuestCompleted)
            .ThenByDescending(quest => quest.CurrentProgressNormalized).Select(quest => new AdventureQuestViewModel(quest, content)),
    ];
}

public sealed class AdventureQuestViewModel(CampaignQuestProgress quest, IContentManager content) : IViewModel
{
    public string Id => quest.Id;

    public string Title => quest.TitleLocalizationId!;

    public string Description => quest.DescriptionLocalizationId!;

    public float Progress => Math.Min(quest.CurrentProgressNormalized, 1);

    public string ProgressText => quest.CurrentProgressString;

    public bool Claimable => quest.Claimable;

    public RewardState State => quest.RewardsClaimed ? RewardState.Claimed : quest.Claimable ? RewardState.Claimable : RewardState.Locked;

    public InventoryItem Reward { get; } = InventoryParser.CreateLocalOnlyInventoryFromString(quest.QuestDefinition.RewardString!, content, null).Entries.First();
}
