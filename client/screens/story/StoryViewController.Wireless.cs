namespace Corvel.UI.Story;

/// <summary>The wireless beside the map: it gains its levels by itself, says that it has something, and leads there when it is full.</summary>
public sealed partial class StoryViewController
{
    const string GeneratorState = "ResourceGenState";
    const int DelayBeforeWirelessMs = 1000;

    [Inject(optional: true)] ITutorialController? _tutorialController;

    [Setting] ResourceGeneratorNotificationBehaviour _generatorNotification = null!;

    /// <summary>One level at each visit to the map, and the player hears of it.</summary>
    void UpgradeWirelessIfPaid()
    {
        if (!Player.IsFeatureUnlocked(FeatureUnlock.ResourceGenerator)) return;
        var generator = Player.ResourceGenerator.GetGenerator(CommandPipeline.ContentManager!.GetConfigProvider().GetBasicGeneratorName())!;
        if (!generator.CanUpgrade(GameData, Player.MainInventory, out _)) return;
        CommandPipeline.ExecuteCommand(new UpgradeResourceGeneratorCommand(Player, generator.Name));
        OpenByItselfAsync(
            nameof(UpgradeWirelessIfPaid), () => true,
            () => OpenPopupAsync("MessagePopup", new MessagePopupData(
                Localization.Get("ResourceGenerator.Upgraded.Title"), Localization.Get("ResourceGenerator.Upgraded.Text", generator.Level), "items/Generator"))).Forget();
    }

    /// <summary>Only the first map of a run leads there, and only a player who has nothing else in mind.</summary>
    void PromptWireless()
    {
        var fill = _currentStoryViewModel!.ResourceGeneratorProgress;
        if (StateContext?.Routing is not { } routing || routing.RoutePath.LastOrDefault() == StoryState)
        {
            if (!ResourceGeneratorVisits.Current.WasPrompted && IsWirelessWaiting(fill)) LeadToWirelessAsync().Forget();
            ResourceGeneratorVisits.Current.WasPrompted = true;
        }
        _generatorNotification.CheckNotification((float)fill, Player, Localization);
    }

    /// <summary>First the player sees where he is. A neighbour who explains something on the map meanwhile is not left standing there.</summary>
    async Task LeadToWirelessAsync()
    {
        await Loop.Delay(DelayBeforeWirelessMs);
        if (!IsAlive) return;
        await OpenByItselfAsync(
            GeneratorState, () => StateMachine.GetCurrentState()?.Id == StoryState && !IsTaught, () => ChangeStateAsync(new(GeneratorState, CommandStateChangeType.Enter)));
    }

    bool IsTaught => _tutorialController is { IsRunning: true };

    bool IsWirelessWaiting(FixedPoint fill) =>
        fill >= CommandPipeline.ContentManager!.GetConfigProvider().GetConfig<FixedPoint>("UI.PromptResourceGenerator.MinProgress")
        && !IsTaught
        && Player.IsFeatureUnlocked(FeatureUnlock.ResourceGenerator)
        && Player.IsFeatureUnlocked(FeatureUnlock.ResourceGeneratorPrompt);
}
