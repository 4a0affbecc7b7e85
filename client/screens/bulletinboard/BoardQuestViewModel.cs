namespace Corvel.UI.BulletinBoard;

/// <summary>A hero of this craft is asked for.</summary>
public sealed record BoardQuestFactionRequirementViewModel(FactionColor Faction) : IViewModel;

/// <summary>One note on the board.</summary>
public sealed class BoardQuestViewModel(
    Func<long> currentTime, ITimedQuest? quest, IReadOnlyList<ItemAmountDefinition>? localQuestRewards, int questSlot, ICharacterInventory roster) : IViewModel
{
    [Inject] ILocalizationProvider _localizationProvider = null!;
    [Inject] GameDataContainer _gameData = null!;
    [Inject] ICommandPipeline _pipeline = null!;

    public int QuestSlot => questSlot;

    public QuestState QuestState => quest?.QuestState ?? QuestState.None;

    public bool IsCompleted => QuestState == QuestState.Completed;

    public bool IsActive => QuestState == QuestState.Active;

    public bool IsOpen => QuestState == QuestState.Inactive;

    public RowState State => IsCompleted ? RowState.Ready : RowState.Open;

    public int QuestLevel => quest?.QuestLevel ?? 0;

    public int RandomizedLocalizationIndex => quest?.RandomStoryId ?? 1;

    public string QuestName => _localizationProvider.Get($"BulletinBoard.View.Quest.Title.Line{RandomizedLocalizationIndex}");

    /// <summary>Who is back tells how it went.</summary>
    public string QuestDescription => _localizationProvider.Get(
        $"BulletinBoard.View.Quest.{(IsCompleted ? "Report" : "Description")}.Line{RandomizedLocalizationIndex}");

    public IEnumerable<ItemAmountDefinition> QuestRewards => localQuestRewards ?? [];

    public string RewardText => _localizationProvider.DescribeItems(QuestRewards);

    public string IconPath => QuestRewards.FirstOrDefault() is { } pay ? _pipeline.GetItemIconPath(pay.DefinitionId, pay.ItemType)! : "";

    /// <summary>In Unix milliseconds.</summary>
    public long QuestEndTime => quest?.Timer?.EndTime ?? 0;

    /// <summary>How much of the way lies behind those who are away.</summary>
    [BindingUpdateInterval(1)]
    public float TimeLeftForSlider => quest?.Timer is { } timer ? Math.Clamp(1 - (float)timer.TimeLeft(currentTime()) / timer.Duration, 0, 1) : 0;

    public string DurationText => _gameData.GetBulletinBoardQuestLevelDefinition(QuestLevel) is { } level
        ? CommonUIExtensions.GetFormattedTimerText(0, level.TimeToCompleteMs, _localizationProvider)
        : "?";

    /// <summary>Those who are away, as they are now.</summary>
    public IEnumerable<InventoryItem> Travellers => quest is null
        ? []
        : from selection in quest.SelectedCharacters
          join hero in roster.Characters on selection.CharacterRefId equals hero.RefId
          select (InventoryItem)hero;

    public IEnumerable<BoardQuestFactionRequirementViewModel> FactionRequirements => quest is null
        ? []
        : quest.Requirements.Factions.Order().Select(faction => new BoardQuestFactionRequirementViewModel(faction));

    /// <summary>What stars the best of the heroes needs.</summary>
    public Rarity HighestRarity => GetHighestRarityCharacterRequired();

    public bool AsksForStars => HighestRarity > Rarity.Good;

    public Rarity GetHighestRarityCharacterRequired() => quest?.Requirements.Rarities.Max() ?? Rarity.Good;
}
