/*
 * Builds a started battle from the shipped content, together with the container that injects
 * whatever a test puts on the screen. The constructor goes in a fixed order: scene roots and
 * camera first, then the model, then the services, because the registrations include the model and
 * the managers need the camera and the root. After construction a test calls Load, which steps the
 * loop until the pictures of both managers are there.
 */
namespace Corvel.Tests;

/// <summary>
/// A battle of the shipped game with everything that its screen is injected with, on a stage that a test steps. What is on the
/// screen is up to the test.
/// </summary>
sealed class StagedBattle
{
    /// <summary>
    /// Read when the first battle asks for it and then shared by all battles of the test run, so a
    /// battle must not change what it gets from here.
    /// </summary>
    static readonly Lazy<ContentManager> Shipped = new(() => ShippedContent.Load());

    readonly IContentManager content = Shipped.Value;

    /// <param name="heroes">The team by the ids of its heroes.</param>
    public StagedBattle(string mission, params string[] heroes)
    {
        PictureLayers.Define();
        KnownTypes.Register(typeof(DataContext).Assembly);
        Root = SceneObject.Create("Battle");
        Camera = SceneObject.Create("Camera", Root).Add<Camera>();
        Model = CreateModel(mission, heroes);
        RegisterServices();
        // Possible only now, because Effects is created in RegisterServices and takes its services
        // from the container filled there.
        Services.Inject(Effects);
    }

    public SceneObject Root { get; }

    public Camera Camera { get; }

    public IocContainer Services { get; } = new();

    public BattleModel Model { get; }

    /// <summary>
    /// Set by RegisterServices within the constructor, so no caller meets the null.
    /// </summary>
    public BattleAssetManager Art { get; private set; } = null!;

    public BattleVfxManager Effects { get; private set; } = null!;

    /// <summary>Steps until everything that the battle shows is there.</summary>
    public void Load()
    {
        var loading = Task.WhenAll(Art.LoadingTask, Effects.LoadingTask);
        var isThere = SpinWait.SpinUntil(
            () =>
            {
                // A step of zero length gives the loading its frames without moving the game's
                // time on.
                Loop.Step(0);
                return loading.IsCompleted;
            }, TimeSpan.FromSeconds(60));
        // Waiting here would stop the frames that the loading waits for.
        if (!isThere) throw new TimeoutException("The battle's pictures did not come.");
        // The task has ended by now, so this does not block; it throws the error of a failed
        // loading, which IsCompleted alone would hide.
        loading.GetAwaiter().GetResult();
    }

    BattleModel CreateModel(string mission, string[] heroes)
    {
        var (characters, enemies, settings) = (content.GetCharacterProvider(), content.GetEnemyProvider(), content.GetConfigProvider());
        var game = content.GetGameData();
        var abilities = new AbilityDefinitionProvider(new AbilityDefinitionParser(
            game.AbilityDefinitions, [.. characters.Definitions, .. enemies.Definitions, .. game.GemAbilityOwnerDefinitions]));
        var story = content.GetStoryProvider().GetMissionDefinitions().First(definition => definition.Id == mission);
        // Cloned because the provider belongs to the content that all battles share.
        var level = content.GetBattleDataProvider().GetBattleLevelDefinition(story.LevelId).Clone();
        var upgrades = (ICharacterUpgradeProvider)characters;
        InventoryItem[] team = [.. heroes.Select((id, index) =>
        {
            // Heroes are numbered from 1 in the order of their ids: a team of two gets 1 and 2.
            var hero = new InventoryItem { RefId = index + 1 };
            hero.InitCharacterWithDefinition(upgrades.GetDefinition(id), upgrades);
            return hero;
        })];
        var config = new BattleConfig(
            new RandomModel(1), team, new(level, enemies, story.Id, null, null), abilities, new CombatMultiplierProvider(settings), enemies,
            new NoopAbilityAnimationQueue(), settings, null, null, null, false, 60);
        // The default filters are worked out from the config and put on it before Init receives it
        // below.
        foreach (var filter in CreateBattleBase.GetDefaultGemCascadeFilters(config)) config.WithCascadeDamageFilter(filter);
        foreach (var filter in CreateBattleBase.GetDefaultEnemyAttackFilters(config)) config.WithEnemyDamageFilter(filter);
        foreach (var filter in CreateBattleBase.GetDefaultAbilityFilters(config)) config.WithAbilityDamageFilter(filter);
        var battle = new BattleModel { RefId = 1 }.Init(config);
        battle.TurnOperationOrder.StartBattle();
        return battle;
    }

    void RegisterServices()
    {
        var assets = new AddressableResourceService();
        var texts = ShippedTexts.Provide(ShippedContent.GetTexts(content));
        var player = new PlayerSession(content: content).Player;
        var characters = content.GetCharacterProvider();
        Art = new(Camera, assets, content.GetGameData());
        Effects = new(SceneObject.Create("Effects", Root), assets, new HashSet<string>());
        var functions = new CommonBindingFunctions();
        // Some objects are registered under more than one type, such as the characters, so that
        // asking for either type finds the same object. The binding functions are injected last,
        // when all that they could ask for is registered. The stubbed level resolver answers 1 for
        // GetCharacterLevel.
        Services
            .RegisterSingleton<Brox.Sdk.ILoggingService>(new FakeLog())
            .RegisterSingleton<IAddressableResourceService>(assets)
            .RegisterSingleton<IResourceService>(new ResourceService(assets))
            .RegisterSingleton<ILocalizationProvider>(texts)
            .RegisterSingleton(texts)
            .RegisterSingleton(new MetricPrefixFormatter(texts))
            .RegisterSingleton(Art)
            .RegisterSingleton(Effects)
            .RegisterSingleton(player)
            .RegisterSingleton(content.GetGameData())
            .RegisterSingleton<IGemAbilityOwnerProvider>(content.GetGameData())
            .RegisterSingleton<IReadOnlyBattleModel>(Model)
            .RegisterSingleton(characters)
            .RegisterSingleton((ICharacterUpgradeProvider)characters)
            .RegisterSingleton(content.GetEnemyProvider())
            .RegisterSingleton(content.GetShopData())
            .RegisterSingleton(content.GetEventData())
            .RegisterSingleton<IAvailabilityResolverModel>(player.AvailabilityResolver)
            .RegisterSingleton(Stub.Of<ICommandPipeline>())
            .RegisterSingleton(Stub.Of<IBrenmoorHeroManager>())
            .RegisterSingleton(Stub.Of<ICharacterLevelResolver>(("GetCharacterLevel", 1)))
            .RegisterSingleton(functions)
            .Inject(functions);
    }
}
