/*
 * Plays the swaps of each tutorial in a real battle and reports the first that makes no match.
 * Steps are grouped by tutorial, and each group gets a new player, so that no lesson disturbs
 * another. The player is moved to the mission where the lesson begins, the battle is set up and
 * started there, and the swaps follow in written order.
 */
namespace Corvel.Client.Tests.Content;

using System.Globalization;

/// <summary>Does every swap that a lesson waits for make a match, on a board that chance cannot spoil?</summary>
sealed class ImpossibleSwaps : IContentCheck
{
    public IEnumerable<string> FindMistakes(WrittenContent content)
    {
        var lessons = content["TutorialStepData"].Where(step => step.Read is TutorialStepData { StepType: nameof(WaitForSwapGems) })
            .GroupBy(step => ((TutorialStepData)step.Read).TutorialName);
        foreach (var lesson in lessons)
        {
            var player = new PlayerSession(content: content.Game);
            var mission = FindMission(content.Game, player, lesson.Key!);
            // A lesson without a mission ends here too, as null matches no board. Without a fixed
            // board the result of the swaps would depend on chance.
            if (!content.Game.GetGameData().CustomGrids.Any(board => board.Id == mission))
            {
                yield return lesson.First().Mistake($"{mission ?? "no mission"} has no board of its own", "Write one to CustomGridData");
                continue;
            }
            // The order matters: FindMission has already moved the player, the mission is set up
            // before its battle, and the battle must exist before it can start.
            player.Send(new InitializeCurrentStoryMissionCommand(player.Player.CurrentMission, player.Player.StoryProgressModel, player.Player));
            player.Run(new InitializeBattleCommand(player.Player, player.Player.CurrentMission, null));
            var battle = player.Player.BattleModel!;
            battle.TurnOperationOrder.StartBattle();
            foreach (var step in lesson)
            {
                var read = (TutorialStepData)step.Read;
                // A null result means no match. Swaps share one battle, so each is tried on the
                // board that the former ones left.
                if (battle.TurnOperationOrder.SwapGems(At(read.Param1, read.Param2), At(read.Param3, read.Param4)) is not null)
                    continue;
                yield return step.Mistake("its swap makes no match there", "Take another, or change the board in CustomGridData");
                // Later swaps count on the board after this one, so their results would say
                // nothing.
                break;
            }
        }
    }

    /// <summary>The first one in which the lesson begins. The player is there afterwards.</summary>
    static string? FindMission(IContentManager content, PlayerSession player, string lesson)
    {
        var rules = content.GetTutorialData().ContextualRuleDefinitions!.Where(rule => rule.TutorialId == lesson).ToList();
        var evaluator = new ClientExpressionEvaluator(player.Player, content);
        foreach (var mission in content.GetStoryProvider().GetMissionDefinitions())
        {
            // The evaluator holds this same player, so moving the progress changes what the rules
            // see. It is not put back, and the caller relies on that.
            var progress = player.Player.StoryProgressModel.DefaultDifficultyProgress;
            (progress.CurrentChapterNumber, progress.CurrentMissionNumber) = (mission.ChapterNumber, mission.MissionNumber);
            if (rules.Exists(rule => evaluator.Evaluate(rule.TriggerRequirements!) is true)) return mission.Id;
        }
        return null;
    }

    /// <summary>
    /// Steps write the column first, GridIndex takes the row first: "2" and "5" become new(5, 2).
    /// Text that is no whole number throws.
    /// </summary>
    static GridIndex At(string column, string row) => new(int.Parse(row, CultureInfo.InvariantCulture), int.Parse(column, CultureInfo.InvariantCulture));
}
