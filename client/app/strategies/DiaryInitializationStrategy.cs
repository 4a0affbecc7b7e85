namespace Corvel;

/// <summary>Opens the diaries that have come out since the last session, and answers how far the player is in each of them.</summary>
public sealed class DiaryInitializationStrategy : IStrategy
{
    [Inject] ICommandPipeline _commandPipeline = null!;
    [Inject] PlayerModel _player = null!;
    [Inject] IocContainer _iocContainer = null!;
    [Inject] IStoryProvider _storyProvider = null!;
    [Inject] StoryProgressModel _storyProgress = null!;
    [Inject] ILoggingService _loggingService = null!;

    public Task ExecuteStrategyAsync(ILoggingService loggingService, CancellationToken cancelToken)
    {
        _commandPipeline.ExecuteCommand(new ProcessDiaryReleaseDatesCommand());
        _commandPipeline.ExecuteCommand(new RegisterDiaryModelSideDependenciesCommand(_player, _player.AvailabilityResolver));
        _iocContainer
            .RegisterSingleton<IDiaryAvailabilityResolver>(DiaryAvailabilityResolver.Create(_storyProvider, _player.PlayerEvaluator!))
            .RegisterDiaryStateResolver(_storyProgress, _storyProvider)
            .RegisterSingleton<IDiaryProgressService>(new DiaryProgressService(GetProgress, GetMilestones()));
        _iocContainer
            .RegisterSingleton<IDiaryViewDataProvider>(new DiaryViewDataProvider(_storyProvider))
            .RegisterSingleton<IDiaryViewModelProvider>(Injected(new DiaryViewModelProvider()))
            .RegisterSingleton(new ViewedDiaryService());
        _iocContainer.RegisterSingleton<IStoryChapterViewModelProvider>(Injected(new StoryChapterViewModelProvider()));
        _iocContainer.RegisterSingleton<IChapterSelectionViewModelProvider>(Injected(new ChapterSelectionViewModelProvider()));
        _commandPipeline.ExecuteCommand(new InitializeStoryDifficultyForSessionCommand(_player, _player.AvailabilityResolver));
        _commandPipeline.ExecuteCommand(new InitializeDiaryProgressCommand(_storyProgress, _player));
        return Task.CompletedTask;
    }

    T Injected<T>(T service) where T : class
    {
        _iocContainer.Inject(service);
        return service;
    }

    /// <summary>Every mission counts in every diary set.</summary>
    IEnumerable<Milestone> GetMilestones() =>
        from set in _storyProvider.GetDiarySetDefinitions()
        from mission in _storyProvider.GetMissionDefinitions()
        select new Milestone(set.Id, mission.ChapterNumber, mission.MissionNumber);

    Progress GetProgress(string diarySetId)
    {
        if (_storyProgress.TryGetProgressForDifficulty(diarySetId, out var progress))
            return new(progress.CurrentChapterNumber, progress.CurrentMissionNumber, progress.ChapterIsCompleted);
        _loggingService.Warn(() => $"Could not find progress for story-difficulty: {diarySetId}.");
        return new(1, 1, false);
    }
}
