namespace Corvel.UI.BulletinBoard;

using System.Globalization;

/// <summary>All notes on the board: who is back comes first, then who is away, then what is still to do.</summary>
public sealed class BulletinBoardViewModel(PlayerModel player, Func<long> currentTime) : IViewModel
{
    [Inject] GameDataContainer _definitionProvider = null!;
    [Inject] ILocalizationProvider _localizationProvider = null!;
    [Inject] IConfigProvider _configProvider = null!;
    [Inject] IocContainer _iocContainer = null!;

    IBulletinBoardModel Board => player.BulletinBoardModel;

    public IReadOnlyList<BoardQuestViewModel> Quests
    {
        get
        {
            var cards = Enumerable.Range(0, _definitionProvider.GetMaxBulletinBoardSlot(Board.BoardLevel) + 1).Select(CreateCard).ToList();
            return
            [
                .. cards.Where(card => card.IsCompleted).OrderByDescending(card => card.GetHighestRarityCharacterRequired()),
                .. cards.Where(card => card.QuestState == QuestState.Active).OrderBy(card => card.QuestEndTime),
                .. cards.Where(card => card.QuestState == QuestState.Inactive).OrderByDescending(card => card.GetHighestRarityCharacterRequired()),
            ];
        }
    }

    public string BoardLevelText => _localizationProvider.Get("BulletinBoard.View.BoardLevel", Board.BoardLevel);

    /// <summary>When there is something new to read. Notes that still hang there are changed once a day, empty places filled more often.</summary>
    public long NextNotes => Board.Quests.Any(quest => quest?.QuestState == QuestState.OnCooldown) ? NextErrands : Board.NextFullRefreshTimestamp;

    /// <summary>When places that are empty now get new notes.</summary>
    long NextErrands => Board.NextQuestRefreshTimestamp;

    public int CompletedCount => Board.Quests.Count(quest => quest?.QuestState == QuestState.Completed);

    public bool HasCompleted => CompletedCount > 0;

    public bool IsEmpty => Quests.Count == 0;

    public string EmptyText => _localizationProvider.Get(
        "BulletinBoard.View.Empty", NextErrands.FromUnixTimeMilliseconds().ToLocalTime().ToString("HH:mm", CultureInfo.InvariantCulture));

    /// <summary>The last level has no next place.</summary>
    public string ThanksText => NextLevelWithMorePlaces is { } level
        ? _localizationProvider.Get("BulletinBoard.View.Thanks", level - Thanks)
        : _localizationProvider.Get("BulletinBoard.View.ThanksFull");

    public bool HasNextPlace => NextLevelWithMorePlaces is not null;

    public float ThanksProgress => NextLevelWithMorePlaces is { } level ? Math.Clamp((float)Thanks / level, 0, 1) : 1;

    public string ThanksCount => string.Create(CultureInfo.InvariantCulture, $"{Thanks}/{NextLevelWithMorePlaces}");

    int Thanks => (int)player.MainInventory.GetAmountWithDefinitionId(_configProvider.GetBulletinBoardUpgradeTokenId());

    int? NextLevelWithMorePlaces => _definitionProvider.BulletinBoardSlotDefinitions
        .Where(place => place.BoardLevel > Board.BoardLevel && place.Slot > _definitionProvider.GetMaxBulletinBoardSlot(Board.BoardLevel))
        .Select(place => (int?)place.BoardLevel)
        .Min();

    BoardQuestViewModel CreateCard(int slot)
    {
        var quest = Board.Quests[slot];
        var card = new BoardQuestViewModel(currentTime, quest, quest is null ? null : _definitionProvider.GetRewardsOf(quest), slot, player.MainInventory);
        _iocContainer.Inject(card);
        return card;
    }
}
