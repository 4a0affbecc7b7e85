namespace Corvel;

/// <summary>Makes the tutorials that the content has ready to begin.</summary>
public sealed class TutorialInitializationStrategy : IStrategy
{
    /// <summary>The first steps of a new player.</summary>
    public const string FirstTutorial = "FTUE";

    [Inject] IocContainer _iocContainer = null!;
    const string Document = "JsonTutorialData";

    [Inject] CommandPipeline _commandPipeline = null!;
    [Inject] PlayerModel _player = null!;

    public async Task ExecuteStrategyAsync(ILoggingService loggingService, CancellationToken cancelToken)
    {
        await BootstrapContainers.LoadDataContainerAsync(_commandPipeline, Document, Document, cancelToken);
        var controller = new TutorialController();
        _iocContainer.Inject(controller);
        controller.Initialize(_player.MainInventory);
        var content = _commandPipeline.GetTutorialData();
        controller.LoadStepData(content.TutorialSteps);
        controller.LoadContextualRuleData(content.ContextualRuleDefinitions ?? []);
        _iocContainer.RegisterSingleton<ITutorialController>(controller);

        // Whoever has won a fight already does not need to be led into the first one.
        if (!controller.HasCompleted(FirstTutorial) && HasWonAFight)
            _commandPipeline.ExecuteCommand(new SetTutorialCheckpointCommand(_player.MainInventory, FirstTutorial, TutorialController.Completed));
    }

    bool HasWonAFight => _player.StoryProgressModel is not { DefaultDifficultyChapter: 1, DefaultDifficultyMission: 1 };
}
