namespace Corvel.Model.BulletinBoard;

/// <summary>The notice board: ten places for errands, of which the board's level opens some.</summary>
public interface IBulletinBoardModel : IModel
{
    /// <summary>All places in order, null where one is empty.</summary>
    IReadOnlyList<ITimedQuest?> Quests { get; }

    int BoardLevel { get; set; }

    long LastRefreshTimestamp { get; set; }

    /// <summary>When errands for which nobody left are taken down, too.</summary>
    long NextFullRefreshTimestamp { get; set; }

    /// <summary>When empty places get new errands.</summary>
    long NextQuestRefreshTimestamp { get; set; }

    void RefreshQuestSlots(
        IAnalyticsManager? analyticsManager,
        IBulletinBoardDefinitionProvider definitionProvider,
        IConfigProvider configProvider,
        long currentTime,
        long nextDailyResetCycleTime,
        long nextDailyTriResetCycleTime);

    bool ShouldDoFullRefresh(long currentTime);

    bool ShouldDoQuestRefresh(long currentTime);

    List<BulletinBoardQuest> FillEmptyQuestSlots(IQuestGenerator questGenerator);

    BulletinBoardQuest? FillEmptyQuestSlot(int slot, IQuestGenerator questGenerator);

    void FillQuestSlots(
        IBulletinBoardDefinitionProvider definitionProvider,
        IConfigProvider configProvider,
        IAnalyticsManager? analyticsManager,
        long currentTime);

    void UpdateQuestStatuses(long time);

    /// <summary>Thanks raise the board. They are counted, never spent.</summary>
    void UpdateBoardLevel(
        InventoryItemCollection inventory, IBulletinBoardDefinitionProvider definitionProvider, IConfigProvider configProvider);

    void EmptyExpiredQuests();

    void EmptyInactiveQuests();

    void EmptyQuestsOnCooldown();

    void RemoveQuestAt(int slot);

    void SetQuestAt(int slot, BulletinBoardQuest quest);

    /// <summary>Whoever is away, or has not been paid yet, can't leave again.</summary>
    bool AreCharactersAvailable(IEnumerable<ICharacterItem> characters);
}
