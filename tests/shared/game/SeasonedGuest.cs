namespace Corvel.Tests;

/// <summary>Whoever plays has had all lessons and read all news: nothing opens by itself.</summary>
public sealed class SeasonedGuest : Component, ISessionGuest
{
    IocContainer? pupil;

    public void BeforeSession(IocContainer services)
    {
    }

    /// <summary>The first lesson may begin before the next frame.</summary>
    public void OnPlayerReady(IocContainer services)
    {
        pupil = services;
        Complete(TutorialInitializationStrategy.FirstTutorial);
    }

    protected override void OnWake() => Owner.SurviveSceneLoads();

    /// <summary>The others are read after the player.</summary>
    protected override void OnUpdate()
    {
        if (pupil?.GetSingleton<ITutorialController>() is null) return;
        var (things, pipeline) = (pupil.GetRequiredSingleton<PlayerInventory>(), pupil.GetRequiredSingleton<ICommandPipeline>());
        foreach (var news in pipeline.GetGameData().GetPopupInformationDefinitions().Where(news => news.PopupName == "Information"))
            pipeline.ExecuteCommand(new UpdatePopupStateCommand(things, news.Id));
        foreach (var lesson in pipeline.GetTutorialData().TutorialSteps.Select(step => step.TutorialName!).Distinct()) Complete(lesson);
        pupil = null;
    }

    void Complete(string lesson) => pupil!.GetRequiredSingleton<ICommandPipeline>().ExecuteCommand(
        new SetTutorialCheckpointCommand(pupil!.GetRequiredSingleton<PlayerInventory>(), lesson, TutorialController.Completed));
}
