namespace Corvel.UI.Story;

/// <summary>Leads to the wireless beside the map when it is full, and labels it until the player knows what it is for.</summary>
public sealed class StoryViewResourceGeneratorPromptHelper(
    StateRouting? routing, CorvelViewControllerBase viewController, ResourceGeneratorNotificationBehaviour generatorNotification, StoryViewModel storyViewModel)
{
    const string StoryState = "StoryState";
    const string GeneratorState = "ResourceGenState";
    const int DelayBeforePromptMs = 1000;

    [Inject] PlayerModel _player = null!;
    [Inject] CommandPipeline _commandPipeline = null!;
    [Inject] IStateMachine _stateMachine = null!;
    [Inject] ILocalizationProvider _localization = null!;
    [Inject(optional: true)] ITutorialController? _tutorialController = null;

    /// <summary>Only the first map of a run leads there, and only a player who has nothing else in mind.</summary>
    public void HandlePromptIfNeeded()
    {
        var fill = storyViewModel.ResourceGeneratorProgress;
        if (routing is null || routing.RoutePath.LastOrDefault() == StoryState)
        {
            if (!ResourceGeneratorVisits.Current.WasPrompted && IsPromptDue(fill)) PromptAsync().Forget();
            ResourceGeneratorVisits.Current.WasPrompted = true;
        }
        generatorNotification.CheckNotification((float)fill, _player, _localization);
    }

    bool IsTaught => _tutorialController is { IsRunning: true };

    bool IsPromptDue(FixedPoint fill) =>
        fill >= _commandPipeline.GetConfigProvider().GetConfig<FixedPoint>("UI.PromptResourceGenerator.MinProgress")
        && !IsTaught
        && _player.IsFeatureUnlocked(FeatureUnlock.ResourceGenerator)
        && _player.IsFeatureUnlocked(FeatureUnlock.ResourceGeneratorPrompt);

    /// <summary>First the player sees where he is. A neighbour who explains something on the map meanwhile is not left standing there.</summary>
    async Task PromptAsync()
    {
        await Loop.Delay(DelayBeforePromptMs);
        if (!viewController.IsAlive) return;
        await viewController.OpenByItselfAsync(
            QuietOrder.Notice, GeneratorState, () => _stateMachine.GetCurrentState()?.Id == StoryState && !IsTaught, OpenAsync);
    }

    /// <summary>A finger may be on its way to a button of the map, while the page comes and right after.</summary>
    async Task OpenAsync()
    {
        FirstLook.LetFingerPass();
        await viewController.ChangeStateAsync(new(GeneratorState, CommandStateChangeType.Enter));
        FirstLook.LetFingerPass();
    }
}
