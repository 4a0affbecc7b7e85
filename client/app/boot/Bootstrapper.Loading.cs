namespace Corvel;

using System.Globalization;

using static Orlend.Sdk.Analytics.Client.BootSequenceEventStatus;

public sealed partial class Bootstrapper
{
    const string UseBroxContentKey = "GameData.UseBrox";
    const string PlayerTokenKey = "PlayerToken";
    const string HomeScene = "Home";

    /// <summary>In milliseconds.</summary>
    const int PatienceWithPlatform = 2000;

    static ILoggingService LoggingService => EngineLoggingService.Instance;

    IContentManager Content => _commandPipeline!.ContentManager!;

    /// <summary>Never fails: a boot that does starts the game anew, a few times at most.</summary>
    async Task LoadGameAsync()
    {
        var initialLoad = _initialLoadCompletionSource = new();
        try
        {
            await MeasureAsync("LoadGameInternal", LoadGameAsyncInternal);
            GameWindow.TargetFrameRate = _player!.IsFeatureUnlocked(FeatureUnlock.Fps60) ? TargetFrameRate60 : TargetFrameRate30;
        }
        catch (OperationCanceledException)
        {
            initialLoad.TrySetCanceled();
        }
        catch (SaveException exception)
        {
            Log.Error("The game could not be started", exception);
            initialLoad.TrySetResult();
            // Trying again by itself would not mend it. The player may, as often as it takes.
            Prefs.SetInt(ReloadAfterExceptionCountKey, 0);
            ErrorCanvas.Of(IocContainer).Open(exception, _storage!.Saves.Path);
        }
        catch (Exception exception)
        {
            Log.Error("The game could not be started", exception);
            initialLoad.TrySetResult();
            if (!_isShutOut) ReloadGameAfterExceptionAsync();
            // The page says so, and when to try again is the player's choice, as often as it takes.
            else Prefs.SetInt(ReloadAfterExceptionCountKey, 0);
        }
    }

    async Task LoadGameAsyncInternal()
    {
        var context = await CreateFoundationAsync();
        var token = StateMachine!.GetCancellationToken();
        try
        {
            await LoadSessionAsync(context, token);
        }
        catch (Exception exception) when (token.IsCancellationRequested)
        {
            // A reload has pulled the ground from under this boot: what breaks then is no failure.
            throw new OperationCanceledException("The game starts anew.", exception, token);
        }
    }

    /// <summary>After each wait another session may have begun.</summary>
    async Task LoadSessionAsync(IClientCommandExecutionContext context, CancellationToken token)
    {
        foreach (var guest in World.FindAll<ISessionGuest>()) guest.BeforeSession(IocContainer);
        var login = LoginAsync(context, token);
        await ShowTitleAsync(token);

        await login;
        _bootstrapperAnalytics.LogEvent("LoginCompleted", None);
        await LoadContentAsync(token);
        token.ThrowIfCancellationRequested();
        await InitializePlayerAsync(token);
        await PauseAsync(token);
        RegisterPlayerServices();
        foreach (var guest in World.FindAll<ISessionGuest>()) guest.OnPlayerReady(IocContainer);
        await InitializeFeaturesAsync(token);
        // The first save takes longest, since its code is new: it has a frame of its own, in which nobody moves yet.
        await Loop.Breathe(room: 0);
        token.ThrowIfCancellationRequested();

        _storage!.IsHeld = false;
        _commandPipeline!.SaveModels();
        await PauseAsync(token);
        if (_save is { IsCopy: true, Game: var older }) await TellOfOlderSaveAsync(older);
        if (_save is { OlderBooks: var olderBooks, LostBooks: var lostBooks }) await ExecuteStrategyAsync(new MendedBooksStrategy(olderBooks, lostBooks), token);
        token.ThrowIfCancellationRequested();
        (_copy, _isReadyToPlay) = (null, true);

        // How long the player looks at the title page says nothing about the device.
        _bootstrapperAnalytics.FirstFullBootSequenceComplete();
        var search = FindOwnGameAsync(token);
        // While the player looks at the title page, and not before PLAY leads on.
        Scenes.Prepare(HomeScene);
        await World.Find<TitleViewController>()!.Playing.WaitAsync(token);
        Scenes.Prepare(HomeScene, Loop.LargeRoom);
        if (await search) await OfferGamesAsync(token);
        await LoadBundlesAsync();
        await EnterGameAsync(token);
        if (_save is { Game: { Models.Count: > 0 } save }) _storage!.KeepProven(save);
    }

    // --- Before the game service has answered ---

    async Task<IClientCommandExecutionContext> CreateFoundationAsync()
    {
        IocContainer = new();
        IocContainer
            .RegisterSingleton<IReloadGame>(this)
            .RegisterSingleton<IApplicationReload>(this)
            .RegisterSingleton<IRuntimeConfigurationProvider>(new RuntimeConfigurationProvider())
            .RegisterSingleton<IUIReload>(new UIReload())
            .RegisterSingleton<ISceneManager>(new CorvelSceneManager())
            .RegisterSingleton<IAvailableLanguagesProvider>(_fontConfiguration)
            .RegisterSingleton(LoggingService)
            .RegisterSingleton(Clock);
        StateMachine = World.Find<DravoConnector>()!.CreateStateMachine(IocContainer);
        var token = StateMachine.GetCancellationToken();

        var context = await ExecuteStrategyAsync(new CommandContextStrategy(), token);
        _storage = (ClientStorageService)context.StorageService;
        // Frames go on while the player is made ready, and whoever closes the window then keeps the game that was there.
        _storage.IsHeld = true;
        IocContainer.RegisterSingleton(context.ClientAnalyticsManager!).RegisterSingleton(_storage.Saves);
        await MeasureAsync("AddressablesServiceInit", async () => _resourceService =
            await new AddressableResourceServiceInitializationStrategy(_resourceService, IocContainer).ExecuteStrategyAsync(LoggingService, token));
        await new CorvelLocalizationStrategyProvider(IocContainer, _fontConfiguration).GetStrategyProvider().ExecuteStrategyAsync(LoggingService, token);
        ErrorCanvas.Create(IocContainer);
        _bootstrapperAnalytics.SetDependencies(new(context.ClientAnalyticsManager!), LoggingService);
        return context;
    }

    async Task ShowTitleAsync(CancellationToken token)
    {
        await ExecuteStrategyAsync(new TitleStrategy(), token);
        await MeasureAsync("StateMachine", () => StateMachine!.StartAsync(null));
        await MeasureAsync("SwitchMainState", () => StateMachine!.SwitchAsync("MainState"));
        _initialLoadCompletionSource!.TrySetResult();
        Scenes.ReadPictures(HomeScene);
        Task.Run(static () => SaveSelection.Practise(LoggingService)).Forget();
    }

    // --- Content and player ---

    async Task LoadContentAsync(CancellationToken token)
    {
        await ExecuteStrategyAsync(new ProfileLanguageStrategy(), token);
        await MeasureAsync("LoadDatapatch", () => BootstrapContainers.LoadDataContainerAsync(_commandPipeline!, "DataPatch[]", "DataPatch", token));

        token.ThrowIfCancellationRequested();
        var texts = new CombinedLocalizationDataSource();
        IocContainer.Inject(texts);
        var localization = IocContainer.GetRequiredSingleton<ICorvelLocalizationProvider>();
        await localization.SetDataSourceAsync(new TextsOverEnglish(texts, LoggingService));
        token.ThrowIfCancellationRequested();
        await MeasureAsync("LoadDataContainer", () => BootstrapContainers.LoadDataContainersAsync(_commandPipeline!, token));
        await ExecuteStrategyAsync(new PictureStrategy(), token);
        await ExecuteStrategyAsync(new NewsStrategy(), token);
    }

    async Task InitializePlayerAsync(CancellationToken token)
    {
        var player = _player = IocContainer.GetRequiredSingleton<PlayerModel>();
        var pipeline = _commandPipeline!;
        await MeasureAsync("InitPlayer", () => pipeline.ExecuteCommandAsync(new InitializePlayerCommand(player, Profile?.Handle)));
        ThrowIfStartingAnew();
        if (player.AvailabilityResolver.IsFeatureMasterEnabled(FeatureUnlock.GameServiceKeepAlive))
            pipeline.EnableGameServiceKeepAlive();
        await ExecuteStrategyAsync(new BrenmoorHeroInitializationStrategy(), token);
        Prefs.SetString(PlayerTokenKey, player.PlayerDetails.PlayerToken!);
        pipeline.ExecuteCommand(new InitializeInventoryItemsCommand(player));
        ThrowIfStartingAnew();
        _isPlayerReady = true;
        // Only now do heroes know what they are worth.
        IocContainer.GetRequiredSingleton<IBrenmoorHeroManager>().EnterBrenmoorHeroLevelUpTrack();
        await PauseAsync(token);
        pipeline.ExecuteCommand(new InitializeRewardsCommand(player));
        pipeline.ExecuteCommand(new UpdateCharacterPromotableStatusesCommand(player.MainInventory));
        await PauseAsync(token);
        pipeline.ExecuteCommand(new CatchupAchievementTasksCommand(player.TaskListModel, player.MainInventory, player.AvailabilityResolver));
        StateMachineUtilities.BindChangeStateToEventBroker(player.EventRuleBrokerModel, StateMachine!);
        // Tasks may count the screens that somebody visits.
        StateMachine!.RoutingCompleted += (_, _) => pipeline.GameManager!.ModelManager.MarkChanged();
    }

    /// <summary>A copy has taken the place of a save that was not whole.</summary>
    void ThrowIfStartingAnew()
    {
        if (_reloadLock) throw new OperationCanceledException("The game starts anew.");
    }

    /// <summary>Providers are asked for anew each time, so that they follow the pipeline.</summary>
    void RegisterPlayerServices()
    {
        var (player, gameData) = (_player!, Content.GetGameData());
        IocContainer
            .RegisterFactoryMethod(() => Content.GetCharacterProvider())
            .RegisterFactoryMethod(() => Content.GetStoryProvider())
            .RegisterFactoryMethod(() => Content.GetBattleDataProvider())
            .RegisterFactoryMethod(() => Content.GetConfigProvider())
            .RegisterFactoryMethod(() => Content.GetEnragedClubBossProvider())
            .RegisterFactoryMethod(() => Content.GetEnemyProvider())
            .RegisterFactoryMethod(() => Content.GetPortalProvider())
            .RegisterFactoryMethod(() => Content.GetEventData())
            .RegisterSingleton<ICommandPipelineEvents>(_commandPipeline!)
            .RegisterSingleton<IDiscoverableProvider>(_commandPipeline!)
            .RegisterSingleton(new ExternalAnalytics())
            .RegisterSingleton(gameData)
            .RegisterSingleton<ICurrencyDefinitionProvider>(gameData)
            .RegisterSingleton<IPopupInformationDefinitionProvider>(gameData)
            .RegisterSingleton<IGemAbilityOwnerProvider>(gameData)
            .RegisterSingleton<InventoryItemCollection>(player.MainInventory)
            .RegisterSingleton(player.MainInventory)
            .RegisterSingleton<IEventRuleBrokerModel>(player.EventRuleBrokerModel)
            .RegisterSingleton(player.TaskListModel)
            .RegisterSingleton<IBulletinBoardModel>(player.BulletinBoardModel)
            .RegisterSingleton<ExpressionEvaluator>(new ClientExpressionEvaluator(player, Content))
            .RegisterSingleton(player.AvailabilityResolver)
            .RegisterSingleton(player.BulletinBoardModel)
            .RegisterSingleton(player.StoryProgressModel)
            .RegisterSingleton(player.BattlepassModel)
            .RegisterSingleton<IDailyLoginEventModel>(player.LoginModel)
            .RegisterSingleton(player.EventQuestsListModel)
            .RegisterSingleton<IPlayerRosterPowerProvider>(player)
            .RegisterSingleton<IIocProviderModel>(player);
        var localization = IocContainer.GetRequiredSingleton<ICorvelLocalizationProvider>();
        IocContainer.Inject(localization);
        IocContainer
            .RegisterSingleton((CorvelLocalizationProvider)localization)
            .RegisterSingleton(new MetricPrefixFormatter(localization))
            .RegisterSingleton<IFontProvider>(_fontProvider);
    }

    // --- Features ---

    async Task InitializeFeaturesAsync(CancellationToken token)
    {
        await ExecuteStrategyAsync(new SchedulerStrategy(), token);
        _screensTransitionTracker = new(StateMachine!, _player!, LoggingService);
        IocContainer.RegisterSingleton(_screensTransitionTracker);
        await ExecuteStrategyAsync(new InputGuardStrategy(), token);
        if (_player!.IsFeatureUnlocked(FeatureUnlock.AnimatedTransitions))
            await new TransitionStrategy(IocContainer, World.Find<DravoConnector>()!).ExecuteStrategyAsync(LoggingService, token);
        await ExecuteStrategyAsync(new InboxStrategy(), token);
        await ExecuteStrategyAsync(new PlatformMenuStrategy(), token);
        await ExecuteStrategyAsync(new NeighboursStrategy(), token);
        await ExecuteStrategyAsync(new PlatformAccountStrategy(), token);
        // The club comes while the player is on the way already.
        ExecuteStrategyAsync(new ClubInitializationStrategy(), token).Forget();
        await ExecuteStrategyAsync(new ExternalAnalyticsEventStrategy(), token);
        await ExecuteStrategyAsync(new DiaryInitializationStrategy(), token);
        await MeasureAsync("InitShop", () => ExecuteStrategyAsync(new ShopInitializationStrategy(ChooseShopData()), token));
        await MeasureAsync("InitAdventure", () => ExecuteStrategyAsync(new AdventureInitializationStrategy(), token));
        _commandPipeline!.OnCommandExecuted += OnResetAdventureModelSupportCommandExecuted;
        await ExecuteStrategyAsync(new GiftInitializationStrategy(), token);
        await ExecuteStrategyAsync(new DailyRoundStrategy(), token);
        await ExecuteStrategyAsync(new BattlepassInitializationStrategy(), token);
        await ExecuteStrategyAsync(new EventQuestsInitializationStrategy(), token);
        await ExecuteStrategyAsync(new PostStrategy(), token);
        await ExecuteStrategyAsync(new DailyLoginEventStrategy(), token);
        await ExecuteStrategyAsync(new ViewHelpersStrategy(), token);
        await ExecuteStrategyAsync(new OverlayStrategy(), token);
        await MeasureAsync("InitAddressables", () => ExecuteStrategyAsync(new AddressablesStrategy(), token));
        await ExecuteStrategyAsync(new SoundAndVideoStrategy(), token);
        await ExecuteStrategyAsync(new PerformanceReportStrategy(), token);
        await MeasureAsync("LoadTutorialDataContainer", () => ExecuteStrategyAsync(new TutorialInitializationStrategy(), token));
    }

    IDataContainerProvider<ShopDataContainer> ChooseShopData() =>
        BuildConfiguration.Active.TryGetCustomRuntimeSetting(UseBroxContentKey, out bool useBroxContent) && !useBroxContent
            ? new ResourceShopDataContainerProvider()
            : new BroxShopDataContainerProvider(_commandPipeline!);

    // --- Into the game ---

    bool IsNewcomer => !IocContainer.GetRequiredSingleton<ITutorialController>().HasCompleted(TutorialInitializationStrategy.FirstTutorial);

    /// <summary>Whoever begins on a new device may have a game elsewhere. Nobody waits long for the games platform to say so.</summary>
    async Task<bool> FindOwnGameAsync(CancellationToken token)
    {
        if (!IsNewcomer || CorvelRuntimeInformation.IsMonkeyTesterRunning || IocContainer.GetSingleton<SocialPlatformController>() is not { } accounts) return false;
        await Task.WhenAny(accounts.LoginAsync(), Loop.Delay(PatienceWithPlatform, token));
        return accounts.CanRestore;
    }

    Task TellOfOlderSaveAsync(SavedGame older)
    {
        var texts = IocContainer.GetRequiredSingleton<ILocalizationProvider>();
        return PopupController.ShowPopup("MessagePopup", IocContainer, new MessagePopupData(
            texts.Get("Save.Older.Title"), texts.Get("Save.Older.Text", older.SavedAt.ToString("yyyy-MM-dd HH:mm", CultureInfo.InvariantCulture))));
    }

    async Task OfferGamesAsync(CancellationToken token)
    {
        var games = await PopupController.ShowPopup("PlayerAccount", IocContainer, new AccountViewModel());
        await games.InitializeTaskCompletion(token);
    }

    /// <summary>Without the art that the player needs now, the title page comes again.</summary>
    async Task LoadBundlesAsync()
    {
        _bootstrapperAnalytics.LogEvent("InitBundleLoading", Start);
        var (result, size) = await IocContainer.GetRequiredSingleton<BundleLoadingController>().StartLoadingSequenceAsync(Content.GetGameData().AddressableBundleLoadDefinitions);
        _bootstrapperAnalytics.LogEvent("InitBundleLoading", End, extraProperties: size == 0 ? null : new Dictionary<ClientAnalyticsProperty, object>
        {
            [ClientAnalyticsProperty.BundleDownloadSize] = size, [ClientAnalyticsProperty.ConnectionIsWiFi] = Device.Reachability == Reachability.LocalNetwork,
        });
        if (result != BundleLoadingResult.Error) return;
        ReloadGameAsync().Forget();
        throw new OperationCanceledException("The game starts anew.");
    }

    async Task EnterGameAsync(CancellationToken token)
    {
        IocContainer.GetRequiredSingleton<NewsPaper>().RememberRead(_player!);
        var tutorial = IocContainer.GetRequiredSingleton<ITutorialController>();
        var isNewcomer = IsNewcomer;
        // The title page stays until the doors of the first fight have closed before it.
        var doors = isNewcomer ? await BattleTransitionPopup.CloseAsync(BattleTransitionPopup.Usual, IocContainer) : null;
        token.ThrowIfCancellationRequested();
        await MeasureAsync("SwitchMetaState", () => StateMachine!.SwitchAsync("MetaState"));
        // A tenth of the memory was only needed to come so far.
        Engine.Assets.UnloadUnused();
        IocContainer.Inject(_fontProvider);
        await MeasureAsync("ChangeFont", () => _fontProvider.ChangeLanguageFontAsync(IocContainer.GetRequiredSingleton<ILocalizationProvider>().GetCurrentLanguage()));
        if (_fontProvider.Configuration is { } fonts) IocContainer.RegisterSingleton(fonts);
        token.ThrowIfCancellationRequested();
        await MeasureAsync("InitTutorial", async () =>
        {
            if (isNewcomer) await tutorial.RunTutorial(TutorialInitializationStrategy.FirstTutorial, null);
            token.ThrowIfCancellationRequested();
            if (StateMachine!.GetCurrentState()?.Id != "MetaState") return;
            await StateMachine.EnterAsync("StoryState");
            if (doors is { IsAlive: true }) await doors.Hide();
        });
        await ExecuteStrategyAsync(new LiveEventsAnalyticsStrategy(), token);
        if (isNewcomer) Link = "";
        _hasEntered = true;
        Prefs.SetInt(ReloadAfterExceptionCountKey, 0);
    }

    // --- Steps ---

    /// <summary>Lets frames come between two steps where they take long. PLAY waits for all of them: they get much of each frame.</summary>
    /// <param name="token">Of the boot that pauses: another may have begun when it goes on.</param>
    static async Task PauseAsync(CancellationToken token)
    {
        await Loop.Breathe(Loop.LargeRoom);
        token.ThrowIfCancellationRequested();
    }

    async Task ExecuteStrategyAsync(IStrategy strategy, CancellationToken token)
    {
        await PauseAsync(token);
        IocContainer.Inject(strategy);
        await strategy.ExecuteStrategyAsync(LoggingService, token);
    }

    async Task<T> ExecuteStrategyAsync<T>(IStrategy<T> strategy, CancellationToken token)
    {
        await PauseAsync(token);
        IocContainer.Inject(strategy);
        return await strategy.ExecuteStrategyAsync(LoggingService, token);
    }

    async Task MeasureAsync(string name, Func<Task> step)
    {
        _bootstrapperAnalytics.LogEvent(name, Start);
        await step();
        _bootstrapperAnalytics.LogEvent(name, End);
    }
}
