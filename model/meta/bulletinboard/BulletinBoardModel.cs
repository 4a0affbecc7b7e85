namespace Corvel.Model.BulletinBoard;

using Orlend.Sdk.ModelFramework;
using Newtonsoft.Json;

public sealed class BulletinBoardModel : Model, IBulletinBoardModel, IAnalyzable
{
    public const int MaxQuests = 10;

    BulletinBoardModelAnalytics? _boardModelAnalytics;

    [JsonProperty("Quests", ObjectCreationHandling = ObjectCreationHandling.Replace)]
    [AlsoReadAs("_quests")]
    BulletinBoardQuest?[] _quests = new BulletinBoardQuest?[MaxQuests];

    public int BoardLevel { get; set; }

    public long LastRefreshTimestamp { get; set; }

    public long NextFullRefreshTimestamp { get; set; }

    public long NextQuestRefreshTimestamp { get; set; }

    [JsonIgnore]
    public IReadOnlyList<ITimedQuest?> Quests => _quests;

    public bool ShouldDoFullRefresh(long currentTime) => NextFullRefreshTimestamp < currentTime;

    public bool ShouldDoQuestRefresh(long currentTime) => NextQuestRefreshTimestamp < currentTime;

    public void UpdateQuestStatuses(long time)
    {
        foreach (var quest in _quests)
            quest?.RefreshState(time);
    }

    public void UpdateBoardLevel(
        InventoryItemCollection inventory, IBulletinBoardDefinitionProvider definitionProvider, IConfigProvider configProvider)
    {
        inventory.ThrowIfNull(nameof(inventory));
        definitionProvider.ThrowIfNull(nameof(definitionProvider));
        var levels = definitionProvider.BulletinBoardQuestLevelDefinitions;
        var thanks = (int)inventory.GetAmountWithDefinitionId(configProvider.GetBulletinBoardUpgradeTokenId());
        BoardLevel = System.Math.Max(levels.Min(level => level.QuestLevel), System.Math.Min(thanks, levels.Max(level => level.QuestLevel)));
    }

    public void RefreshQuestSlots(
        IAnalyticsManager? analyticsManager,
        IBulletinBoardDefinitionProvider definitionProvider,
        IConfigProvider configProvider,
        long currentTime,
        long nextDailyResetCycleTime,
        long nextDailyTriResetCycleTime)
    {
        // Later moments stem from a clock that ran ahead: nothing new would be written for years.
        NextFullRefreshTimestamp = System.Math.Min(NextFullRefreshTimestamp, nextDailyResetCycleTime);
        NextQuestRefreshTimestamp = System.Math.Min(NextQuestRefreshTimestamp, nextDailyTriResetCycleTime);
        if (ShouldDoFullRefresh(currentTime))
        {
            EmptyInactiveQuests();
            NextFullRefreshTimestamp = nextDailyResetCycleTime;
        }
        else if (!ShouldDoQuestRefresh(currentTime))
        {
            return;
        }
        EmptyQuestsOnCooldown();
        FillQuestSlots(definitionProvider, configProvider, analyticsManager, currentTime);
        LastRefreshTimestamp = currentTime;
        NextQuestRefreshTimestamp = nextDailyTriResetCycleTime;
    }

    public void FillQuestSlots(
        IBulletinBoardDefinitionProvider definitionProvider,
        IConfigProvider configProvider,
        IAnalyticsManager? analyticsManager,
        long currentTime)
    {
        var generator = RandomGedQuestGenerator.CreateForTime(definitionProvider, configProvider, currentTime);
        foreach (var quest in FillEmptyQuestSlots(generator))
            analyticsManager?.RegisterAnalyzable(quest, null);
    }

    public List<BulletinBoardQuest> FillEmptyQuestSlots(IQuestGenerator questGenerator) =>
        [.. Enumerable.Range(0, MaxQuests).Select(slot => FillEmptyQuestSlot(slot, questGenerator)).OfType<BulletinBoardQuest>()];

    public BulletinBoardQuest? FillEmptyQuestSlot(int slot, IQuestGenerator questGenerator) => _quests[slot] is null
        ? _quests[slot] = questGenerator.GenerateQuest(
            slot, BoardLevel, [.. _quests.OfType<BulletinBoardQuest>().Select(quest => quest.RandomStoryId)])
        : null;

    public void EmptyExpiredQuests() => Empty(QuestState.Expired);

    public void EmptyInactiveQuests() => Empty(QuestState.Inactive);

    public void EmptyQuestsOnCooldown() => Empty(QuestState.OnCooldown);

    public void RemoveQuestAt(int slot)
    {
        if (slot >= MaxQuests)
            throw new InvalidOperationException($"Trying to remove quest at slot that is above the max quest slots {MaxQuests}");
        if (_quests[slot] is not { } quest)
            throw new InvalidOperationException($"Trying to remove quest at slot {slot} but no quest at slot");
        quest.DeleteAnalyticsView();
        _quests[slot] = null;
    }

    public void SetQuestAt(int slot, BulletinBoardQuest quest)
    {
        slot.ThrowIfNegative(nameof(slot));
        quest.ThrowIfNull(nameof(quest));
        if (slot >= MaxQuests)
            throw new InvalidOperationException($"Trying to set quest at slot {slot} but max quest count is {MaxQuests}");
        _quests[slot] = quest;
    }

    public bool AreCharactersAvailable(IEnumerable<ICharacterItem> characters)
    {
        characters.ThrowIfNull(nameof(characters));
        var away = _quests.OfType<BulletinBoardQuest>()
            .SelectMany(quest => quest.SelectedCharacters)
            .Select(selection => selection.CharacterRefId)
            .ToHashSet();
        return characters.All(character => !away.Contains(character.RefId));
    }

    public IEmitsRecords GetAnalyticsView() => _boardModelAnalytics ??= new BulletinBoardModelAnalytics(this);

    public void DeleteAnalyticsView()
    {
        _boardModelAnalytics?.SetExpired();
        _boardModelAnalytics = null;
    }

    void Empty(QuestState state)
    {
        for (var slot = 0; slot < MaxQuests; slot++)
        {
            if (_quests[slot]?.QuestState == state) RemoveQuestAt(slot);
        }
    }
}
