/*
 * Sets up and plays a single battle without the rest of the client. The constructor starts the
 * command pipeline with the shipped content, chooses board, team and mission, registers the
 * services, and loads and initialises the combat scene; Start then opens the battle. After that a
 * test moves time with Play, Until or Await, acts with Swipe or Drag, and reads Model, Board and
 * Foes. All of these go through Step, which advances the clock and the loop together. Work on
 * other threads is waited for with Load, which leaves the clock alone.
 */
namespace Corvel.Tests;

using System.Diagnostics;
using System.Numerics;

/// <summary>
/// A mission of the shipped game as a player meets it: the real scene, the real rules behind it and a finger on the screen.
/// Frames pass only when the test says so.
/// </summary>
public sealed class PlayedBattle : IDisposable
{
    readonly World world = new();
    /// <summary>
    /// Moved only by Step, so it stands still during loading.
    /// </summary>
    readonly ManualClock clock = new();
    readonly CommandPipeline pipeline;

    /// <param name="mission">One of the story, or a level of another kind with the place where it is fought: "HeadOfTheTable@Portal".</param>
    /// <param name="board">The gems at the start, as <see cref="Boards"/> writes them; without it chance deals them.</param>
    /// <param name="team">The ids of the heroes; without them the first five fight.</param>
    public PlayedBattle(string mission = "Chapter1Mission4", string? board = null, params string[] team)
    {
        PictureLayers.Define();
        KnownTypes.Register(typeof(DataContext).Assembly);
        Stage = new();
        world.Picture = Stage;
        // Seeded before anything is dealt, so that a battle with the same arguments draws the same
        // chances each time.
        Chance.Seed(1);
        // The steps below need this field: Run executes its commands on it, and Player reads the
        // model from it.
        pipeline = StartGame();
        if (board is not null)
            Run(context => context.GetGameData().SetCustomGridData(new([Boards.Design(mission, board)])));
        if (team.Length > 0) Run(context => ChooseTeam(context, team));
        Run(context => ChooseMission(context, mission));
        // Comes before the scene is injected, which needs the services, and after the mission is
        // chosen, as it reads the player and the content.
        RegisterServices();
        Await(Scenes.LoadAsync("Combat").Task);
        Scene = SceneObjectExtensions.GetSceneByName("Combat").Roots.ToArray().GetComponentInChildren<BattleSceneSetup>()!;
        Services.Inject(Scene);
        // Load and not Await: this work may depend on the disk, so real time limits it and the
        // game's clock does not move.
        Load(Scene.InitializeBattleAsync());
    }

    /// <summary>How long the machine takes for a picture, in seconds.</summary>
    public float Frame { get; init; } = 1 / 60f;

    public Stage Stage { get; }

    public IocContainer Services { get; } = new();

    public FakeLog Log { get; } = new();

    public BattleSceneSetup Scene { get; }

    public PlayerModel Player => (PlayerModel)pipeline.GameManager!.Primary;

    public IReadWriteBattleModel Model => Player.BattleModel!;

    /// <summary>
    /// Searched for in the scene on each read, like Foes; a test that needs it often can keep the
    /// result.
    /// </summary>
    public GemGridController Board => Scene.Owner.InChildren<GemGridController>()!;

    public CombatEnemyGrid Foes => Scene.Owner.InChildren<CombatEnemyGrid>()!;

    /// <summary>The colours that the player sees, as <see cref="Boards"/> writes them.</summary>
    public string ShownBoard => string.Join(' ', Board.GetAllGemControllers().Select(gem => gem.GemModel.Faction.ToString()).Chunk(Board.GemGrid.Columns).Select(row => string.Concat(row)));

    /// <summary>
    /// Worked out anew from the present board on each read, so a list that was kept is out of date
    /// after a swap.
    /// </summary>
    public IReadOnlyList<Permutation> AllowedSwaps => new AllowedPermutationsResolver(Board.GemGrid, onlyFirst: false, null).AllowedPermutations;

    /// <summary>Two neighbours in the top row whose swap makes no match.</summary>
    public (GridIndex Tile, GridIndex Pair) FindIdleSwap()
    {
        var allowed = AllowedSwaps;
        // A row of seven gems has six such pairs, from columns 0 and 1 to columns 5 and 6. First
        // throws if each of them would match.
        return Enumerable.Range(0, Board.GemGrid.Columns - 1)
            .Select(column => (Tile: new GridIndex(0, column), Pair: new GridIndex(0, column + 1)))
            .First(swap => allowed.All(match => match.Tile != swap.Tile || match.Pair != swap.Pair));
    }

    /// <summary>Lets the player make the first move.</summary>
    public PlayedBattle Start()
    {
        // Returning the battle lets a test create and start it in one expression, even in a field
        // initialiser.
        Await(Scene.StartBattleAsync());
        return this;
    }

    /// <summary>
    /// Plays whole frames and rounds up: .02 seconds at 1/60 are two frames, and zero seconds are
    /// none.
    /// </summary>
    public void Play(double seconds)
    {
        for (var left = seconds; left > 0; left -= Frame) Step();
    }

    public void Until(Func<bool> condition, double atMostSeconds = 60)
    {
        // The condition is checked before the first frame, so one that already holds costs no
        // time. The limit counts game time, not the time the test takes.
        for (var left = atMostSeconds; !condition(); left -= Frame)
        {
            if (left < 0)
                throw new TimeoutException($"It did not happen within {atMostSeconds} seconds. Log: {string.Join(" | ", Log.Entries.TakeLast(20))}");
            Step();
        }
    }

    public void Await(Task task)
    {
        // For tasks that finish as frames pass. GetResult rethrows the task's own exception, not
        // one wrapped in an AggregateException.
        Until(() => task.IsCompleted);
        task.GetAwaiter().GetResult();
    }

    /// <summary>Waits until nothing moves any more.</summary>
    public void UntilPlayersTurn() => Until(() => !Scene.InputLocked);

    /// <summary>Puts a finger on a gem and drags it towards a neighbour.</summary>
    public void Swipe(GridIndex tile, GridIndex pair)
    {
        // Rows count downwards but the screen's y grows upwards, hence the minus: from (2, 2) to
        // (1, 2) the way is row -1, and the finger moves by (0, 100).
        var way = pair - tile;
        Drag(tile, new Vector2(way.Column, -way.Row) * 100);
    }

    /// <summary>Puts a finger on a gem, drags it by so many units of the screen and lifts it.</summary>
    public void Drag(GridIndex tile, Vector2 way)
    {
        var place = Camera.Main!.WorldToScreen(Board.Grid.GetTilePositionWorld(tile));
        var from = new Vector2(place.X, place.Y);
        // Press, move and release each get a frame of their own, so the game sees three separate
        // events. A swipe therefore takes three frames.
        Pointers.Current.Press(from);
        Step();
        Pointers.Current.Move(from + way);
        Step();
        Pointers.Current.Release(from + way);
        Step();
    }

    public void Dispose() => world.Dispose();

    /// <summary>The game's time stands still while files are read, however slow the disk is.</summary>
    void Step()
    {
        // The clock goes first, so that code running in this frame already reads the new time.
        clock.Advance(Frame);
        Loop.Step(Frame);
        // Frames of zero seconds let the loading finish within this step, so a test counts the
        // same frames on a slow disk as on a fast one.
        for (var started = Stopwatch.GetTimestamp(); Engine.Assets.IsLoading; Thread.Yield()) StepBeside(started, 0);
    }

    /// <summary>Waits for work that other threads do.</summary>
    void Load(Task task)
    {
        // The loop gets its usual seconds here, but the clock is not advanced.
        for (var started = Stopwatch.GetTimestamp(); !task.IsCompleted; Thread.Yield()) StepBeside(started, Frame);
        task.GetAwaiter().GetResult();
    }

    static void StepBeside(long started, float seconds)
    {
        // Measured in real time: game time may not pass at all here and could never run out.
        if (Stopwatch.GetElapsedTime(started).TotalSeconds > 30)
            throw new TimeoutException("It is still loading after half a minute.");
        Loop.Step(seconds);
    }

    /// <summary>
    /// Runs while the pipeline field is still empty, so it works with its local variables and must
    /// not use Player or Run. Until and Load may be used, as they need only fields that are set
    /// before the constructor's body.
    /// </summary>
    CommandPipeline StartGame()
    {
        var content = new ClientContentService(AppInfo.CachePath, null, Log);
        var context = PlexaCommandExecutionContext.CreateDefault(AppInfo.PersistentPath, content, offline: true, enableModelCaching: false);
        context.LoggingService = Log;
        var game = PlexaCommandPipeline.Create(new Game(disableAnalytics: true), context, null, Log, clock);
        game.Setup(new PlexaPipelineOptions("brenmoor", "1.0", "localhost", 443, "play", new JsonSerializer()));
        game.CreateSession(null);
        // The session is there once frames have passed, and the player is read from its
        // GameManager below.
        Until(() => game.GameManager is not null);
        Load(game.LoadContentAsync("DataPatch[]", "DataPatch", default));
        // Takes the documents from the shipped folder by name, so a new one that begins with
        // "Json" is loaded without a change here. The localisation is left out; RegisterServices
        // provides the texts another way.
        foreach (var document in Directory.EnumerateFileSystemEntries(ShippedContent.Folder).Select(path => Path.GetFileName(path)))
            if (document.StartsWith("Json", StringComparison.Ordinal) && document != "JsonLocalizationData")
                Load(game.LoadContentAsync(document, document, default));
        var player = (PlayerModel)game.GameManager!.Primary;
        game.ExecuteCommand(new InitializePlayerCommand(player));
        game.ExecuteCommand(new InitializeInventoryItemsCommand(player));
        game.ExecuteCommand(new InitializeRewardsCommand(player));
        game.ExecuteCommand(new RegisterDiaryModelSideDependenciesCommand(player, player.AvailabilityResolver));
        return game;
    }

    /// <summary>
    /// Wraps the change in a command, so the tests alter the models by the same road as the game's
    /// commands.
    /// </summary>
    void Run(Action<ModelCommandContext> script) => pipeline.ExecuteCommand(new Script(script));

    void ChooseTeam(ModelCommandContext context, string[] ids)
    {
        var upgrades = context.ContentManager.GetCharacterUpgradeProvider();
        // The story team is the right one for all missions here, since ChooseMission sets each up
        // in story mode.
        var team = Player.TeamSelection.GetBattleTeam(BattleTeamKeys.StoryModeKey);
        team.Clear();
        foreach (var id in ids)
        {
            var hero = context.ModelService.Create<InventoryItem>();
            hero.InitCharacterWithDefinition(upgrades.GetDefinition(id), upgrades);
            // The hero goes into the inventory, while the team is given only a reference to it.
            Player.MainInventory.AddCharacter(hero);
            team.AddItem(hero.ToRef());
        }
    }

    void ChooseMission(ModelCommandContext context, string id)
    {
        var levels = context.GetBattleDataProvider();
        // Matches exactly two parts: "HeadOfTheTable@Portal" is the level "HeadOfTheTable" before
        // "Backgrounds/Portal", without reward or music. Any other id is looked up as a story
        // mission.
        if (id.Split('@') is [var level, var place])
        {
            Start(id, levels.GetBattleLevelDefinition(level), "", "Backgrounds/" + place, null);
            return;
        }
        var mission = context.GetStoryProvider().GetMissionDefinition(id)!;
        Start(mission.Id, levels.GetBattleLevelDefinition(mission.LevelId), mission.MissionReward, mission.BattleBackgroundPrefab, mission.MusicId);

        // The mode is always the story's, also for a level with a place. A test that needs another
        // one changes the mission before it calls Start.
        void Start(string name, BattleLevelDefinition fight, string reward, string background, string? music) => Player.CurrentMission.Initialize(
            name, GameplayMode.Story, fight, context.ContentManager, reward, context.ModelService, background, music, Player.Seed, Player.GachaModel,
            Player.AvailabilityResolver);
    }

    void RegisterServices()
    {
        var content = pipeline.ContentManager!;
        var assets = new AddressableResourceService();
        var texts = ShippedTexts.Provide(ShippedContent.GetTexts(ShippedContent.Load()));
        var characters = content.GetCharacterProvider();
        var eye = Resources.Load<SceneObject>("battle/Eye")!.Copy();
        // The combat scene is loaded after this, and the camera and sound registered from this
        // object must outlive that.
        eye.SurviveSceneLoads();
        var functions = new CommonBindingFunctions();
        // Some objects are registered under two types, because consumers ask for either. Stubs
        // stand in for analytics, the hero manager and the character level, which is 1 for
        // everyone. The binding functions are injected last, when all the others can be found.
        Services
            .RegisterSingleton<ILoggingService>(Log)
            .RegisterSingleton(pipeline)
            .RegisterSingleton<ICommandPipeline>(pipeline)
            .RegisterSingleton(Player)
            .RegisterSingleton(Player.StoryProgressModel)
            .RegisterSingleton(content.GetStoryProvider())
            .RegisterSingleton(eye.Get<OrthoCameraScaler>()!)
            .RegisterSingleton(SetUpSound(eye))
            .RegisterSingleton(Stub.Of<IClientAnalyticsManager>())
            .RegisterSingleton<IAddressableResourceService>(assets)
            .RegisterSingleton<IResourceService>(new ResourceService(assets))
            .RegisterSingleton(texts)
            .RegisterSingleton<ILocalizationProvider>(texts)
            .RegisterSingleton(new MetricPrefixFormatter(texts))
            .RegisterSingleton(content)
            .RegisterSingleton(content.GetGameData())
            .RegisterSingleton<IGemAbilityOwnerProvider>(content.GetGameData())
            .RegisterSingleton(characters)
            .RegisterSingleton((ICharacterUpgradeProvider)characters)
            .RegisterSingleton(content.GetEnemyProvider())
            .RegisterSingleton(content.GetBattleDataProvider())
            .RegisterSingleton(content.GetShopData())
            .RegisterSingleton(content.GetEventData())
            .RegisterSingleton<IAvailabilityResolverModel>(Player.AvailabilityResolver)
            .RegisterSingleton(Stub.Of<IBrenmoorHeroManager>())
            .RegisterSingleton(Stub.Of<ICharacterLevelResolver>(("GetCharacterLevel", 1)))
            .RegisterSingleton(functions)
            .Inject(functions);
    }

    static AudioManager SetUpSound(SceneObject place)
    {
        var sound = place.Add<AudioManager>();
        sound.Init(Resources.Load<AudioConfigurationData>("sounds/Mixer")!);
        sound.Banks.Add(Resources.Load<AudioBank>("sounds/MainBank")!);
        return sound;
    }
}
