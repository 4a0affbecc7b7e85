namespace Corvel;

using static Orlend.Sdk.Analytics.Client.BootSequenceEventStatus;

public sealed partial class Bootstrapper
{
    const int MaxReloadCount = 5;
    const double ReloadThrottleSecs = 1;
    const int ReloadLoginCompletionWaitTime = 100;
    const int ReloadLoadCompletionWaitTime = 500;
    const string MaxReloadCountConfigKey = "Bootstrapper.Max.Reload.Count";

    /// <summary>Counts over restarts of the program, until a boot gets through.</summary>
    const string ReloadAfterExceptionCountKey = "ReloadAfterExceptionCount";

    /// <summary>A reload waits for its turn or ends the old session: others that ask meanwhile get what they want from it.</summary>
    bool _reloadLock;

    double? _lastReloadTime;

    public async Task ReloadGameAsync()
    {
        if (_reloadLock) return;
        _reloadLock = true;
        try
        {
            // Whoever asks may be the pipeline amid a message, and it ends with the session.
            await Loop.NextFrame();
            await WaitUntilLoginCompletion();
            _bootstrapperAnalytics.LogEvent("ReloadGame", None);
            _bootstrapperAnalytics.RemoveEventLogger();
            await EndSessionAsync();
            _bootstrapperAnalytics.IncrementAndSaveBootSequenceCounter();
        }
        finally
        {
            _reloadLock = false;
        }
        await MeasureAsync("ReLoadGameAsync", LoadGameAsync);
    }

    public void ReloadGameAfterExceptionAsync()
    {
        var (count, maximum) = (Prefs.GetInt(ReloadAfterExceptionCountKey), GetMaxReloadCount());
        LoggingService.Debug(() => $"Reload count {count}/{maximum}");
        if (count < maximum)
        {
            Prefs.SetInt(ReloadAfterExceptionCountKey, count + 1);
            ReloadGameAsync().Forget();
            return;
        }
        Log.Warning("Opening due to reload count exceeded");
        Prefs.SetInt(ReloadAfterExceptionCountKey, 0);
        ErrorCanvas.Of(IocContainer).OpenWithGenericError();
    }

    /// <summary>What the last player wanted to be reminded of is nothing to the next one.</summary>
    Task IApplicationReload.ReloadAsync(bool isNewProfile)
    {
        if (isNewProfile) Reminders.Current.CancelAll();
        return ReloadGameAsync();
    }

    Task IApplicationReload.ReloadAfterExceptionAsync(Exception exception)
    {
        Log.Error("The game has to start anew", exception);
        ReloadGameAfterExceptionAsync();
        return Task.CompletedTask;
    }

    /// <summary>What customer support has taken is made anew with a start of the game, and screens still show it.</summary>
    void OnResetAdventureModelSupportCommandExecuted(IModelCommand command)
    {
        if (command is ResetAdventureModelSupportCommand) ReloadGameAsync().Forget();
        else if (command is ResetPowerGatedCampaignSupportCommand or ResetEventCampaignSupportCommand) LeaveMoorAsync().Forget();
    }

    /// <summary>Nobody can go on in a book that is gone, nor fight with its team. Everywhere else the player notices nothing.</summary>
    async Task LeaveMoorAsync()
    {
        // Whoever is on their way may come to the moor, or into a fight there.
        while (!IsOnMoor && StateMachine is { ChangingState: true }) await Loop.NextFrame();
        if (IsOnMoor) await ReloadGameAsync();
    }

    /// <summary>A fight has no other screen below it, and goes on while its book is there.</summary>
    bool IsOnMoor => StateMachine?.GetStateStack().Any(state => state.Id switch
    {
        "AdventureState" or "AdventureMissionResultsState" => true,
        "CombatState" => _player is { CurrentMission.GameplayMode: GameplayMode.Adventure, AdventureModel.CurrentCampaignId: null },
        _ => false,
    }) == true;

    /// <summary>Reloads begin a second apart, and give a login and a boot under way a moment to end by themselves.</summary>
    async Task WaitUntilLoginCompletion()
    {
        var now = Time.UnscaledNow;
        var delay = Math.Max(0, _lastReloadTime + ReloadThrottleSecs - now ?? 0);
        _lastReloadTime = now;
        await Loop.Delay((int)(delay * 1000));
        if (_loginCompletionSource is { } login)
            await Task.WhenAny(login.Task, Loop.Delay(ReloadLoginCompletionWaitTime));
        if (_initialLoadCompletionSource is { } load)
            await Task.WhenAny(load.Task, Loop.Delay(ReloadLoadCompletionWaitTime));
    }

    /// <summary>Everything that knows the old player goes, scenes and popups too.</summary>
    async Task EndSessionAsync()
    {
        (_isReadyToPlay, _hasEntered, _clockWatch) = (false, false, new());
        World.Find<AudioManager>()?.EndSession();
        _screensTransitionTracker?.Dispose();
        IocContainer.GetSingleton<MetaVfxManager>()?.Dispose();
        IocContainer.GetSingleton<PlayerDiscoveryController>()?.Dispose();
        IocContainer.GetSingleton<ILumoraManager>()?.Dispose();
        // The screens go first: one that is on its way still asks for the pipeline.
        try
        {
            if (StateMachine is not null) await StateMachine.DismantleAsync();
        }
        catch (Exception exception)
        {
            // What is left of them goes with the scenes.
            Log.Error("The screens could not be left in order", exception);
        }
        StateMachine = null;
        _bootstrapperAnalytics.LogEvent("DismantleStateMachine", None);
        EndLogin();
        (_player, _screensTransitionTracker, _save, _isPlayerReady) = (null, null, null, false);

        foreach (var popup in Popups.Visible) popup.Owner.DestroyNow();
        foreach (var scene in Scenes.Loaded.Where(scene => scene != Owner.Scene).ToList()) await Scenes.UnloadAsync(scene.Name);
        IocContainer.GetSingleton<ErrorCanvas>()?.Hide();
    }

    /// <summary>The configuration may be what could not be loaded.</summary>
    int GetMaxReloadCount()
    {
        try
        {
            return (int)_commandPipeline!.GetConfigProvider().GetConfig<long>(MaxReloadCountConfigKey);
        }
        catch (Exception)
        {
            return MaxReloadCount;
        }
    }
}
