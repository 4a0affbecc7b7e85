/*
 * Fills in achievement progress for a player who was moved ahead by commands and never did the
 * deeds. For each achievement it takes the higher of what the stages already claimable require and
 * what story place and hero levels imply, and adds that to the stages still open.
 */
namespace Corvel.DevTools;

/// <summary>Whoever is taken to have fought thirty times has fought as often on the way to a hundred.</summary>
public sealed class RememberDeedsCommand : DeveloperCommand
{
    public RememberDeedsCommand()
    {
    }

    public RememberDeedsCommand(PlayerModel player) : base(player)
    {
    }

    public override void Execute(ModelCommandContext context)
    {
        var counters = Player.MainInventory.AsBlackboard();
        var ladders = context.ContentManager.GetGameData().GetAllAchievementTaskDefinitions().ToDictionary(ladder => ladder.Id, ladder => ladder.StageDefinitions);
        foreach (var achievement in Player.TaskListModel.Achievements)
        {
            var (stages, reached) = (ladders[achievement.DefinitionId], achievement.CountClaimable(counters));
            // The first stage's event stands for the whole ladder. With no stage reached the first
            // term is 0, as there is no stage before it to read.
            var done = Math.Max(reached > 0 ? stages[reached - 1].RequiredProgress : 0, Count(stages[0].RuleEvent, context.GetStoryProvider()));
            for (var next = reached; next < stages.Count; next++) achievement.AddProgress(next, done, counters);
        }
    }

    /// <summary>What the place in the story and the heroes tell.</summary>
    int Count(GameEvent deed, IStoryProvider story)
    {
        // At mission 3-1, not completed, the fights are all missions of chapters 1 and 2.
        var place = Player.StoryProgressModel.DefaultDifficultyProgress;
        return deed switch
        {
            GameEvent.LevelUp => Player.MainInventory.Characters.Sum(hero => hero.Level - 1),
            GameEvent.CombatEnded => Enumerable.Range(1, place.CurrentChapterNumber - 1).Sum(story.GetChapterMissionCount) + place.CurrentMissionNumber - (place.ChapterIsCompleted ? 0 : 1),
            _ => 0,
        };
    }
}
