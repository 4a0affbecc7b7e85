/*
 * Supplies what a story battle needs beyond the fight itself: the chapter progress to show, the
 * commands that record the mission and set it up again, and the state a retry starts from. The
 * values are built on each read from the player's current mission, so they change as soon as that
 * mission does.
 */
namespace Corvel.UI.Missions;

/// <summary>Each won mission lights one more lamp along the road and opens the next.</summary>
sealed class StoryBattle : BattleKind
{
    [Inject] StoryProgressModel _progress = null!;
    [Inject] IStoryProvider _story = null!;
    [Inject] ILocalizationProvider _texts = null!;
    [Inject] CommandPipeline _pipeline = null!;
    /// <summary>
    /// May stay null, in which case OnClaimed does nothing.
    /// </summary>
    [Inject(optional: true)] PlayerDiscoveryController? _profiles = null;

    public override BattleProgress Progress
    {
        get
        {
            var mission = _story.GetMissionDefinition(Player.CurrentMission.Id!);
            var length = _story.GetChapterMissionCount(mission.ChapterNumber);
            // The chapter's length serves as the number of its last mission. A MissionNumber of 3
            // in a chapter of 10 gives 3 and 10, with the reward of mission 10.
            var last = _story.GetChapterMissionDefinition(mission.ChapterNumber, length);
            var reward = _story.GetMissionReward(last, _progress.CurrentDifficultyId);
            return new(
                mission.MissionNumber, length, _texts.Get("MissionResults.Lamps", mission.MissionNumber, length),
                InventoryParser.CreateLocalOnlyInventoryFromString(reward, _pipeline.ContentManager!, null));
        }
    }

    public override IModelCommand Conclusion =>
        new UpdateStoryMissionProgressCommand(_progress, Player.CurrentMission, Player, Player.AvailabilityResolver);

    public override string RetryFrom => "StoryState";

    public override IModelCommand Renewal => new InitializeCurrentStoryMissionCommand(Player.CurrentMission, _progress, Player);

    /// <summary>Others see how far the player has come.</summary>
    protected override void OnClaimed() => _profiles?.UpdateStoryProgressAndTeam(Player);
}
