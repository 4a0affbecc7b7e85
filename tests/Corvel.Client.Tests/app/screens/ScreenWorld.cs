/*
 * Builds a world in which tests can move through the game's screens and read the outcome as text.
 * The constructor loads the connector, creates one view for each name its graphs show and makes
 * the state machine; Started then brings it to the home screen, and Join adds a player and the
 * services that real templates need. Work proceeds as Run and Until step frames, so a task from
 * the machine should be passed to Run rather than blocked on. Scene loads come back to this class,
 * which records them and loads nothing. Dispose ends the world.
 */
namespace Corvel.Client.Tests.App;

/// <summary>The game's own graph of screens with an empty view for each of them, stepped without a window.</summary>
public sealed class ScreenWorld : IDisposable, ISceneManager
{
    /// <summary>
    /// Created before the constructor's body runs, so it exists when the first scene object is
    /// made.
    /// </summary>
    readonly World world = new();

    /// <param name="templates">Views that are shown as the game has them.</param>
    public ScreenWorld(params string[] templates)
    {
        KnownTypes.Register(typeof(DataContext).Assembly);
        PictureLayers.Define();
        Services.RegisterSingleton<ILoggingService>(Log);
        // Puts this object in the place of the scene manager, before the container is handed to
        // the state machine below.
        Services.RegisterSingleton<ISceneManager>(this);
        Connector = Resources.Load<SceneObject>("ui/screens/Connector")!.Copy().Get<DravoConnector>()!;
        // Several nodes may show the same view; Distinct keeps it from being created twice.
        foreach (var name in Connector.Graphs.SelectMany(graph => graph.Nodes).SelectMany(node => node.EnterShow).Select(view => view.View).Distinct())
        {
            if (templates.Contains(name)) Resources.Load<SceneObject>("ui/screens/" + name)!.Copy();
            else AddView<NotingController>(name);
        }
        Machine = Connector.CreateStateMachine(Services);
    }

    public IocContainer Services { get; } = new();
    public FakeLog Log { get; } = new();
    public DravoConnector Connector { get; }
    public IStateMachine Machine { get; }

    /// <summary>What scenes were loaded and unloaded, such as "+Combat".</summary>
    public List<string> SceneChanges { get; } = [];

    /// <summary>The next scene cannot be loaded.</summary>
    public bool IsSceneMissing { get; set; }

    public IEnumerable<string> LoadedScenes => [];

    public string VisibleViews => string.Join(' ', Views.Visible.Select(view => view.ViewName));

    public string Stack => string.Join(' ', Machine.GetStateStack().Select(state => state.Id));

    /// <summary>
    /// The category "General" and the name are what Controller searches by, so both must be set for
    /// the view to be found.
    /// </summary>
    public static T AddView<T>(string name) where T : DataContextViewController, new()
    {
        var place = SceneObject.Create(name);
        var view = place.Add<View>();
        (view.Category, view.ViewName) = ("General", name);
        place.Add<DataContext>().AssociatedViewModelType = nameof(EmptyViewModel);
        return place.Add<T>();
    }

    public static T Controller<T>(string view) where T : class => Views.Find("General", view)[0].Get<T>()!;

    /// <summary>Goes from the start to the home screens.</summary>
    public ScreenWorld Started()
    {
        Run(Machine.StartAsync(null));
        GoTo("MetaState");
        return this;
    }

    /// <summary>
    /// The last name ends on top: "MetaState", "StoryState" gives the stack "StoryState MetaState".
    /// A route without a way yields false and fails the assertion, while a failing step throws its
    /// own exception.
    /// </summary>
    public void GoTo(params string[] route)
    {
        var routing = new StateRouting();
        foreach (var state in route) routing.WithPath(state);
        Assert.True(Run(Machine.GoToStateAsync(routing)));
    }

    /// <summary>Lets a new player play alone, with the game's own content and everything that its screens ask for.</summary>
    public PlayerModel Join()
    {
        var device = new Net.Device(new Game(disableAnalytics: true), new(), null, offline: true).Join();
        var pipeline = device.Pipeline;
        device.Load("DataPatch[]", "DataPatch");
        // Localization folders are left out, as FakeTexts supplies the texts.
        foreach (var path in Directory.EnumerateDirectories(ShippedContent.Folder, "Json*Data").Select(path => Path.GetFileName(path)!))
            if (!path.EndsWith("LocalizationData", StringComparison.Ordinal)) device.Load(path, path);
        var player = (PlayerModel)pipeline.GameManager!.Primary;
        // These commands fill the new player through the pipeline before its parts are registered
        // as services.
        foreach (var command in (IModelCommand[])[new InitializePlayerCommand(player), new InitializeInventoryItemsCommand(player), new InitializeRewardsCommand(player)])
            pipeline.ExecuteCommand(command);

        var texts = new FakeTexts();
        var content = pipeline.ContentManager!;
        // The pipeline is registered under its own type and under ICommandPipeline, so it can be
        // asked for by either.
        Services.RegisterSingleton(player).RegisterSingleton(pipeline).RegisterSingleton<ICommandPipeline>(pipeline)
            .RegisterSingleton<ILocalizationProvider>(texts).RegisterSingleton(new MetricPrefixFormatter(texts))
            .RegisterSingleton(content.GetCharacterProvider()).RegisterSingleton(content.GetCharacterUpgradeProvider())
            .RegisterSingleton(content.GetConfigProvider()).RegisterSingleton(content.GetShopData()).RegisterSingleton(content.GetEventData())
            .RegisterSingleton(Stub.Of<IBrenmoorHeroManager>()).RegisterSingleton(Stub.Of<ICharacterLevelResolver>())
            .RegisterSingleton(player.PlayerEvaluator!).RegisterSingleton(player.AvailabilityResolver)
            .RegisterSingleton(Stub.Of<IClientAnalyticsManager>())
            .RegisterSingleton(content.GetGameData()).RegisterSingleton(player.MainInventory);
        // The helpers follow the services above, because Register injects each helper before
        // adding it.
        Register(new NavigationHelper());
        Register(new CommonBindingFunctions());
        Register(new InventoryViewBindingHelper());
        Register(new CorvelHudNotificationHelper(content.GetGameData()));
        return player;
    }

    void Register<T>(T helper) where T : class
    {
        Services.Inject(helper);
        Services.RegisterSingleton(helper);
    }

    /// <summary>Plays frames until the work is done.</summary>
    public static void Run(Task task)
    {
        Until(() => task.IsCompleted);
        task.GetAwaiter().GetResult();
    }

    /// <summary>Plays frames until it has happened. Templates are read on another thread, so the number of frames is not certain.</summary>
    public static void Until(Func<bool> condition) => Assert.True(
        SpinWait.SpinUntil(
            () =>
            {
                Loop.Step(.05f);
                return condition();
            }, TimeSpan.FromSeconds(30)),
        "It did not happen within 30 seconds.");

    /// <summary>Until the popup is open and stands still.</summary>
    public static void UntilOpen(string popup) => Until(() => PopupController.IsPopupOpen(popup) && !PopupController.TransitionActive);

    public static T Run<T>(Task<T> task)
    {
        // The cast picks the overload without a result; without it the method would call itself
        // without end. Result cannot block afterwards, since the task is done.
        Run((Task)task);
        return task.Result;
    }

    public Task LoadScene(string sceneName, IApplicationState? state, SceneMode mode)
    {
        if (!IsSceneMissing) return Note("+" + sceneName);
        // Cleared before failing, so one setting spoils one load, and a later attempt is noted as
        // usual.
        IsSceneMissing = false;
        return Task.FromException(new InvalidDataException(sceneName));
    }

    public Task UnloadScene(string sceneName, IApplicationState? state) => Note("-" + sceneName);

    public void Dispose() => world.Dispose();

    Task Note(string change)
    {
        SceneChanges.Add(change);
        return Task.CompletedTask;
    }

    /// <summary>A screen that counts how often it was shown anew.</summary>
    public sealed class NotingController : NodraStateController
    {
        public int Resumed { get; private set; }

        public override void ResumeState()
        {
            base.ResumeState();
            Resumed++;
        }
    }
}
