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
            for (var next = reached; reached > 0 && next < stages.Count; next++) achievement.AddProgress(next, stages[reached - 1].RequiredProgress, counters);
        }
    }
}
