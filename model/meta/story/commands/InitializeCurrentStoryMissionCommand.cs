namespace Corvel.Model.Story;

using Newtonsoft.Json;

/// <summary>
/// Prepares the mission that the player has reached. A battle level in its place travels along, but is not looked at: no
/// device may choose whom it fights for the reward.
/// </summary>
public sealed class InitializeCurrentStoryMissionCommand(
    CurrentMissionModel currentMissionModel, StoryProgressModel storyModel, PlayerModel playerModel)
    : ModelCommand, IBattleSettingsOverrideableCommand
{
    const int DefaultStoryDifficultyOrder = 1;

    [JsonProperty("CurrentMissionModel")] ModelRef<CurrentMissionModel>? _currentMissionModel = currentMissionModel?.ToRef();
    [JsonProperty("PlayerModel")] ModelRef<PlayerModel>? _playerModel = playerModel?.ToRef();
    [JsonProperty("StoryModel")] ModelRef<StoryProgressModel>? _storyModel = storyModel?.ToRef();
    [JsonProperty("BattleLevelOverrides")] BattleLevelOverride? _battleLevelOverride;

    public InitializeCurrentStoryMissionCommand() : this(null!, null!, null!) { }

    public void OverrideBattleLevel(string newBattleLevelId) =>
        _battleLevelOverride = new BattleLevelOverride { BattleLevelId = newBattleLevelId };

    public void OverrideBattleLevel(BattleLevelDefinition newBattleLevel) =>
        _battleLevelOverride = new BattleLevelOverride { BattleLevel = newBattleLevel };

    public override void Execute(ModelCommandContext context)
    {
        var player = _playerModel.GetRequired();
        var progress = _storyModel.GetRequired();
        var story = context.GetStoryProvider();
        var difficultyId = progress.CurrentDifficultyId;
        var mission = story.GetMissionDefinition(progress.SelectedDifficultyProgress.CurrentMissionId);
        story.TryGetDiaryDefinition(difficultyId, mission.ChapterNumber, out var diary);

        var level = context.GetBattleDataProvider().GetBattleLevelDefinition(mission.LevelId).Clone();
        level.ApplyEnemyLevelOffset(mission.EnemyLevelOffset + (diary?.LevelOffsetShift ?? 0));
        level.ApplyEnemyRarityOffset(mission.EnemyRarityOffset + (diary?.RarityOffsetShift ?? 0));

        _currentMissionModel.GetRequired().Initialize(
            mission.Id,
            GameplayMode.Story,
            level,
            context.ContentManager,
            story.GetMissionReward(mission, difficultyId),
            context.ModelService,
            mission.BattleBackgroundPrefab,
            mission.MusicId,
            player.Seed,
            player.GachaModel,
            player.AvailabilityResolver,
            mission.BattleTransitionPopup,
            difficulty: story.TryGetDiarySetDefinition(difficultyId, out var set) ? set.Order : DefaultStoryDifficultyOrder,
            difficultyId: difficultyId);
    }
}
