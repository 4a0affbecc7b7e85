/*
 * Reports a finished story battle. CompleteBattle looks up the definition of the player's current
 * mission and hands the event broker a combat report with the mode, the result, the chapter, the
 * mission and the difficulty.
 */
namespace Corvel.Model.Battle.GameMode;

using System.Globalization;

public sealed class StoryModeCompleteBattle(
    ModelCommandContext modelCommandContext, PlayerModel playerModel, IEventRuleBrokerModel? eventBroker, EndResult endResult)
    : ICompleteBattle
{
    public ModelCommandContext ModelCommandContext { get; } = modelCommandContext;

    public PlayerModel PlayerModel { get; } = playerModel;

    public IEventRuleBrokerModel? EventBroker { get; } = eventBroker;

    public EndResult EndResult { get; } = endResult;

    public void CompleteBattle()
    {
        var mission = ModelCommandContext.GetStoryProvider().GetMissionDefinition(PlayerModel.CurrentMission.Id!);
        mission.ThrowIfNull(nameof(mission));
        // A null broker skips the arguments too, so no report is built. Chapter 3, mission 7 gives
        // "Chapter3" and "Mission7" in any system language.
        EventBroker?.EnterGameEventEntries(CombatReport.Create(
            PlayerModel.BattleModel!,
            GameplayMode.Story,
            nameof(GameplayMode.Story),
            PlayerModel.CurrentMission.ResultState.ToString(),
            string.Create(CultureInfo.InvariantCulture, $"Chapter{mission.ChapterNumber}"),
            string.Create(CultureInfo.InvariantCulture, $"Mission{mission.MissionNumber}"),
            PlayerModel.StoryProgressModel.CurrentDifficultyId));
    }
}
