namespace Corvel.Client.Tests.App.Boot;

/// <summary>Whoever plays has had the first lesson, before the game asks whether to begin it.</summary>
sealed class SeasonedGuest : Component, ISessionGuest
{
    public void BeforeSession(IocContainer services)
    {
    }

    public void OnPlayerReady(IocContainer services)
    {
        var things = services.GetRequiredSingleton<PlayerInventory>();
        if (things.AsBlackboard().GetString(ItemType.TutorialCheckpoint, TutorialInitializationStrategy.FirstTutorial) == TutorialController.Completed) return;
        services.GetRequiredSingleton<CommandPipeline>().ExecuteCommand(
            new SetTutorialCheckpointCommand(things, TutorialInitializationStrategy.FirstTutorial, TutorialController.Completed));
    }

    protected override void OnWake() => Owner.SurviveSceneLoads();
}
