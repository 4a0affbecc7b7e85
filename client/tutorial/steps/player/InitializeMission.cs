namespace Corvel.Tutorial;

/// <summary>Prepares the mission that the player has reached. After a restart amid a fight its foes are missing, too.</summary>
public sealed class InitializeMission : PlayerStep
{
    protected override IEnumerable<IModelCommand> CreateCommands()
    {
        var (mission, story) = (Player.CurrentMission, Player.StoryProgressModel);
        return mission.Id == story.SelectedDifficultyProgress.CurrentMissionId && mission.BattleLevelInstance is not null
            ? []
            : [new InitializeCurrentStoryMissionCommand(mission, story, Player)];
    }
}
