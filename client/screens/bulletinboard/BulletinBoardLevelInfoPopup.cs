namespace Corvel.UI.BulletinBoard;

/// <summary>Errands of one level, shown as so many stars.</summary>
public sealed record BulletinBoardLevelInfoPopupRarityViewModel(int Level) : IViewModel;

/// <summary>What the board offers at its level, and where the next thanks are earned.</summary>
public sealed class BulletinBoardLevelInfoPopupViewModel : IViewModel
{
    /// <summary>No chapter has that many missions.</summary>
    const int MaxMissionNumbersPerChapter = 10000;

    readonly GameDataContainer _gameData;
    readonly int _boardLevel;
    readonly StoryMissionDefinition? _nextProgressMission;

    public BulletinBoardLevelInfoPopupViewModel(PlayerModel player, ILocalizationProvider localizationProvider, IContentManager contentManager, int boardLevel)
    {
        _gameData = contentManager.GetGameData();
        _boardLevel = boardLevel;
        Title = localizationProvider.Get("BulletinBoard.LevelInfoPopup.Title", boardLevel);
        var places = _gameData.BulletinBoardSlotDefinitions.Where(place => place.BoardLevel == boardLevel).ToList();
        Func<BulletinBoardSlotDefinition, int>[] weights =
        [
            place => place.LevelWeight1, place => place.LevelWeight2, place => place.LevelWeight3, place => place.LevelWeight4, place => place.LevelWeight5,
            place => place.LevelWeight6, place => place.LevelWeight7, place => place.LevelWeight8, place => place.LevelWeight9,
        ];
        Rarities = [.. weights.Index().Where(weight => places.Exists(place => weight.Item(place) > 0)).Select(weight => new BulletinBoardLevelInfoPopupRarityViewModel(weight.Index + 1))];

        var token = contentManager.GetConfigProvider().GetBulletinBoardUpgradeTokenId();
        var story = player.StoryProgressModel;
        // A finished chapter keeps its last mission until the player travels on.
        var progress = TranslateToValue(story.DefaultDifficultyChapter, story.DefaultDifficultyMission) + (story.DefaultDifficultyProgress.ChapterIsCompleted ? 1 : 0);
        _nextProgressMission = contentManager.GetStoryProvider().GetMissionDefinitions()
            .OrderBy(mission => TranslateToValue(mission.ChapterNumber, mission.MissionNumber))
            .SkipWhile(mission => TranslateToValue(mission.ChapterNumber, mission.MissionNumber) < progress)
            .FirstOrDefault(mission => InventoryParser.CreateLocalOnlyInventoryFromString(mission.MissionReward, contentManager, null).FindInventoryItem(token) is not null);
        ChapterProgressLocalization = _nextProgressMission is { } next
            ? localizationProvider.Get("BulletinBoard.LevelInfoPopup.LevelInfo.Available", next.ChapterNumber, next.MissionNumber)
            : localizationProvider.Get("BulletinBoard.LevelInfoPopup.LevelInfo.Unavailable");
    }

    public string Title { get; }

    public IReadOnlyList<BulletinBoardLevelInfoPopupRarityViewModel> Rarities { get; }

    public string ChapterProgressLocalization { get; }

    public bool HasNextProgress => _nextProgressMission is not null;

    public Rarity GetHighestRarityRequirementForBulletinBoard() => _gameData.GetHighestRarityRequirementForBulletinBoard(_boardLevel);

    public static int TranslateToValue(int chapterNumber, int missionNumber) => chapterNumber * MaxMissionNumbersPerChapter + missionNumber;
}
