namespace Corvel;

using global::Lumora.Games;

/// <summary>Makes the services of a session one by one and puts them where the others find them.</summary>
public static class BootstrapperHelper
{
    const string ErrorCanvasName = "ErrorCanvas";
    const string AddressableAudioBankPath = "MainBank";
    const string VideoPlayerPath = "ui/Cinema";

    const int KeptProfiles = 50;

    /// <summary>Not 0: the game answers itself instead of asking the game service.</summary>
    public const string PlayerPreferencesOfflineKey = "Offline";

    /// <summary>True among the build's settings: what the rules and the client report is kept for developers to read.</summary>
    public const string CaptureAnalyticsKey = "CaptureAnalytics";

    public static bool CaptureAnalytics =>
        BuildConfiguration.Active.EnableTestRunnerInPlayMode || (BuildConfiguration.Active.TryGetCustomRuntimeSetting(CaptureAnalyticsKey, out bool captures) && captures);

    /// <summary>The player of a game service never lies where those are kept who play alone.</summary>
    public static IClientCommandExecutionContext CreateExecutionContext(TimeProvider clock)
    {
        var offline = Prefs.GetInt(PlayerPreferencesOfflineKey) != 0;
        var context = PlexaCommandExecutionContext.CreateDefault(
            offline ? AppInfo.PersistentPath : Path.Combine(AppInfo.PersistentPath, "service"),
            PlexaContentService.Instance,
            offline,
            enableModelCaching: false,
            offline ? null : CreateReporter(clock));
        if (!offline) context.AnalyticsValueManager = PlexaAnalyticsValueManager.CreateDefault(clock);
        if (CaptureAnalytics) context.AnalyticService = CreateObjectAndAddComponent<CapturingAnalyticsService>();
        return context;
    }

    static ClientAnalyticsManager CreateReporter(TimeProvider clock)
    {
        var reporter = CreateObjectAndAddComponent<ClientAnalyticsManager>();
        reporter.Clock = clock;
        reporter.Initialize(new PlexaLoggingService(nameof(ClientAnalyticsManager)), CancellationToken.None);
        reporter.Owner.Add<LastWords>().Initialize(clock);
        return reporter;
    }

    // --- Errors ---

    /// <summary>Each session has a canvas of its own.</summary>
    public static ErrorCanvas InitializeErrorCanvas(IocContainer iocContainer)
    {
        World.Find<ErrorCanvas>(includeInactive: true)?.Owner.DestroyNow();
        var canvas = Resources.Load<SceneObject>(ErrorCanvasName)?.Copy().Get<ErrorCanvas>()
            ?? throw new InvalidOperationException("Fatal failure: Failed to load error canvas");
        canvas.Owner.SurviveSceneLoads();
        iocContainer.RegisterSingleton(canvas, allowOverWrite: true);
        iocContainer.Inject(canvas);
        return canvas;
    }

    public static ErrorCanvas GetOrCreateErrorCanvas(IocContainer iocContainer) =>
        iocContainer.GetSingleton<ErrorCanvas>() ?? InitializeErrorCanvas(iocContainer);

    // --- Before the player is known ---

    public static void InitializeMainCamera(IocContainer iocContainer)
    {
        if (World.Find<OrthoCameraScaler>() is not { } scaler) return;
        iocContainer.RegisterSingleton(scaler).RegisterSingleton(scaler.Camera);
    }

    public static void InitializeCompoundClientCommandFilter(IocContainer iocContainer, IStateMachine stateMachine) =>
        iocContainer.RegisterSingleton<IClientCommandFilter>(new CompoundClientCommandFilter
        {
            new AnalyticsClientCommandFilter(iocContainer.GetRequiredSingleton<IClientAnalyticsManager>(), stateMachine),
        });

    /// <summary>A language that the player chose on this device stays.</summary>
    public static async Task UpdateLocalizationFromProfileAsync(IocContainer iocContainer, ILoggingService loggingService)
    {
        if (iocContainer.GetSingleton<ILumoraService>()?.Profile is not { PreferredLanguage: { Length: > 0 } preferred }) return;
        var settings = iocContainer.GetRequiredSingleton<ILanguageSettingsHelper>();
        if (settings.GetLanguageCode() is { Length: > 0 }) return;
        loggingService.Debug(() => $"Updating stored language code with profile language: {preferred}");
        await settings.UpdateLanguageAsync(preferred);
    }

    public static Task InitializeSpriteManager(IocContainer iocContainer, CommandPipeline commandPipeline, CancellationToken token)
    {
        var pictures = new SpriteManager(commandPipeline, token);
        iocContainer.RegisterSingleton(pictures);
        return pictures.LoadListAsync();
    }

    /// <summary>It outlives the scenes, and the next session has another.</summary>
    public static LumoraService CreateLumoraService(IocContainer iocContainer)
    {
        var service = CreateObjectAndAddComponent<LumoraService>();
        service.Owner.Add<SdkProvider>();
        iocContainer.Inject(service);
        return service;
    }

    // --- With the player ---

    /// <summary>Only where there is a games platform.</summary>
    public static void InitializeLumoraManager(IocContainer iocContainer)
    {
        if (!LumoraRuntimeConfig.IsLumoraEnabled) return;
        var manager = new CorvelLumoraManager();
        iocContainer.Inject(manager);
        manager.Initialize();
        iocContainer.RegisterSingleton<ILumoraManager>(manager);
    }

    public static void InitializeScheduler(IocContainer iocContainer)
    {
        var runner = CreateObjectAndAddComponent<UpdateRunnerBehaviour>();
        var scheduler = new CorvelScheduler();
        iocContainer.Inject(scheduler);
        runner.RegisterListener(scheduler);
        iocContainer.RegisterSingleton(runner).RegisterSingleton<ICorvelScheduler>(scheduler);
    }

    public static void InitializeNotificationsManager(IocContainer iocContainer, TimeProvider clock)
    {
        var reminders = CreateObjectAndAddComponent<CorvelMobileNotificationsManager>();
        iocContainer.Inject(reminders);
        reminders.Initialize(clock);
        iocContainer.RegisterSingleton(reminders);
    }

    public static void InitializeFrameRateCounterService(IocContainer iocContainer)
    {
        var frameRates = CreateObjectAndAddComponent<FpsCounterService>();
        iocContainer.Inject(frameRates);
        iocContainer.RegisterSingleton(frameRates);
    }

    public static void InitializeStateTransitionEventLogger(IocContainer iocContainer) =>
        iocContainer.Inject(CreateObjectAndAddComponent<StateTransitionEventLogger>());

    /// <summary>Follows the filter that reports; others may be added behind.</summary>
    public static void InitializeStateTransitionClientCommandFilter(IocContainer iocContainer, IStateMachine stateMachine, TimeProvider clock)
    {
        var features = iocContainer.GetRequiredSingleton<IAvailabilityResolverModel>();
        var filters = (CompoundClientCommandFilter)iocContainer.GetRequiredSingleton<IClientCommandFilter>();
        filters.Add(new StateTransitionClientCommandFrequencyFilter(clock));
        filters.Add(new StateTransitionClientCommandFilter(
            stateMachine,
            features.IsFeatureMasterEnabled(FeatureUnlock.BlockInputOnPopupTransition),
            features.IsFeatureMasterEnabled(FeatureUnlock.BlockInputOnStateMachineTransition)));
    }

    public static void SubscribeToInbox(CommandPipeline commandPipeline) => commandPipeline.ExecuteCommand(new SubscribeInboxCommand());

    /// <summary>What the game knows of other players.</summary>
    public static void InitializePlayerDiscoveryController(IocContainer iocContainer, CommandPipeline commandPipeline, CancellationToken token)
    {
        var profiles = new PlayerDiscoveryController();
        profiles.Initialize(commandPipeline, token);
        profiles.EnableFileCache(KeptProfiles);
        profiles.GetCurrentPlayerDiscoverable(iocContainer.GetRequiredSingleton<GameDataContainer>());
        if (iocContainer.GetSingleton<ILumoraService>()?.Profile is { } platformProfile)
            profiles.FollowPlatformProfile(platformProfile, iocContainer.GetRequiredSingleton<PlayerModel>());
        iocContainer.RegisterSingleton(profiles);
    }

    public static void InitializeProfanityChecker(IocContainer iocContainer, CommandPipeline commandPipeline, CancellationToken token) =>
        iocContainer.RegisterSingleton<IProfanityChecker>(new BroxProfanityChecker(new ProfanityEvaluator(commandPipeline, null), token));

    /// <summary>What templates name as the source of converted values.</summary>
    public static void InitializeViewBindingHelpers(IocContainer iocContainer)
    {
        Register(new CommonBindingFunctions());
        Register(new InventoryViewBindingHelper());
        Register(new NavigationHelper());
        Register(new Neighbours());
        Register(new CorvelHudNotificationHelper(iocContainer.GetRequiredSingleton<GameDataContainer>()));

        void Register<T>(T helper) where T : class
        {
            iocContainer.Inject(helper);
            iocContainer.RegisterSingleton(helper);
        }
    }

    public static async Task InitializeAudio(IocContainer iocContainer, AudioManager audioManager, IAddressableResourceService resourceService)
    {
        var bank = await resourceService.LoadResource<AudioBank>(AddressableAudioBankPath, audioManager, CancellationToken.None);
        audioManager.Banks.Add(bank.Asset!);
        SoundSettingsHelper.SetupAudioSettings(audioManager);
        iocContainer.RegisterSingleton(audioManager);
    }

    public static void InitializeVideoPlayer(IocContainer iocContainer)
    {
        World.Find<VideoPlayerBehavior>()?.Owner.DestroyNow();
        var player = Resources.Load<SceneObject>(VideoPlayerPath)!.Copy().Get<VideoPlayerBehavior>()!;
        player.Owner.SurviveSceneLoads();
        iocContainer.Inject(player);
        iocContainer.RegisterSingleton(player, allowOverWrite: true);
    }

    /// <summary>On an object that outlives the scenes. There is one for each class: a second one replaces the first.</summary>
    static T CreateObjectAndAddComponent<T>() where T : Component, new()
    {
        World.Find<T>(includeInactive: true)?.Owner.DestroyNow();
        var place = SceneObject.Create(typeof(T).Name);
        place.SurviveSceneLoads();
        return place.Add<T>();
    }
}
