namespace Corvel.Model;

using System.Text.RegularExpressions;
using Newtonsoft.Json;

/// <summary>
/// Makes a new or loaded player ready to play, once at each start. Every part is created only where it is missing, so that
/// both end alike. Ref ids come from one counter: the order of the steps is the order of the ids on device and service.
/// </summary>
public sealed partial class InitializePlayerCommand : ModelCommand
{
    public const string StartingRosterConfigId = "InitializePlayerCommand.StartingRoster";
    public const string StartingInventoryConfigId = "InitializePlayerCommand.StartingInventory";
    public const string StartingRosterRegexPattern = @"([A-Za-z_]+),?\s?";

    const string DefaultPlayerName = "(new player)";
    const int FirstLevel = 1;

    /// <summary>Items that only remember something: reported at every start, they would drown the rest.</summary>
    static readonly ItemType[] SilentItemTypes =
    [
        ItemType.TaskProgress, ItemType.TutorialCheckpoint, ItemType.CharacterCatalogEntry, ItemType.InformationPopupState,
    ];

    [JsonProperty("Player")] ModelRef<PlayerModel>? _player;

    /// <summary>Travels too: else the service would keep another player than the device.</summary>
    [JsonProperty("PlayerHandle", NullValueHandling = NullValueHandling.Ignore)] string? _playerHandle;

    [JsonIgnore] readonly bool _initializeForSimulation;
    [JsonIgnore] ILoggingService? _logger;

    public InitializePlayerCommand() { }

    public InitializePlayerCommand(PlayerModel player) => _player = player.ToRef();

    public InitializePlayerCommand(PlayerModel player, string? playerHandle) : this(player) =>
        _playerHandle = playerHandle;

    /// <param name="initializeForSimulation">A simulated player has no tasks to do.</param>
    public InitializePlayerCommand(PlayerModel player, bool initializeForSimulation) : this(player) =>
        _initializeForSimulation = initializeForSimulation;

    public override void Execute(ModelCommandContext context)
    {
        var player = _player!.Ref!;
        var models = context.ModelService;
        _logger = context.BroxContext.LoggingService;
        Log(() => "GameDataContainer Deserialized");

        InitializeAbilities(player, context);
        InitializeDetails(player, context);
        InitializeMainInventory(player, context);
        player.Rewards ??= models.Create<InventoryItemCollection>();
        player.MainInventory.InitializeBlackboard((itemType, key, isKept) =>
        {
            var item = isKept ? models.Create<InventoryItem>() : new InventoryItem();
            item.InitBlackboardItem(key, itemType, "", false);
            return item;
        });
        InitializeStory(player, context);
        InitializeTeams(player, context);
        InitializeGacha(player, context);
        player.EventRuleBrokerModel ??= models.Create<EventRuleBrokerModel>();
        InitializeResourceGenerator(player, context);
        InitializeMemory(player, context);
        InitializeShop(player, context);
        InitializeLab(player, context);
        InitializeGamingTable(player, context);
        player.BattlepassModel ??= models.Create<BattlepassModel>();
        player.BattlepassModel.IgnoreAnalyticsForOneCommand();
        player.LoginModel ??= models.Create<DailyLoginEventModel>();
        ForgetFutureClock(player, context);
        InitializeRules(player, context);
        if (!_initializeForSimulation)
        {
            player.TaskListModel ??= models.Create<TaskListModel>();
            player.TaskListModel.SetupTaskList(models, context.ContentManager, player.MainInventory, player.EventRuleBrokerModel, context.Time);
        }
        player.BulletinBoardModel ??= models.Create<BulletinBoardModel>();
        foreach (var quest in player.BulletinBoardModel.Quests.OfType<IAnalyzable>())
            context.AnalyticsManager?.RegisterAnalyzable(quest, null);
        player.EventQuestsListModel ??= models.Create<EventQuestListModel>();
        player.Services
            .RegisterSingleton<IFeatureUnlockResolver>(player.AvailabilityResolver)
            .RegisterCharacterUpgradeServices(player, context)
            .RegisterAutoPromotionServices();
    }

    static void InitializeAbilities(PlayerModel player, ModelCommandContext context)
    {
        var gameData = context.GetGameData();
        player.InitializeAbilityDefinitionProvider(
            gameData.AbilityDefinitions,
            context.GetCharacterProvider().Definitions,
            context.GetEnemyProvider().Definitions,
            context.GetPortalProvider().RelicDefinitions,
            gameData.GemAbilityOwnerDefinitions);
    }

    void InitializeDetails(PlayerModel player, ModelCommandContext context)
    {
        if (player.PlayerDetails is null)
        {
            player.PlayerDetails = context.ModelService.Create<PlayerDetails>();
            player.PlayerDetails.Initialize(DefaultPlayerName, context.PublicId, _playerHandle, FirstLevel, experience: 0);
            Log(() => "Player name default set: " + player.PlayerDetails.PlayerName);
        }
        player.PlayerDetails.CreateTokenIfMissing(context.Time, context.PublicId);
        // A later moment stems from a clock that ran ahead: what is written for somebody's second day would not come for years.
        if (player.PlayerDetails.PlayerStartTimeStamp == 0 || player.PlayerDetails.PlayerStartTimeStamp > context.Time)
            player.PlayerDetails.PlayerStartTimeStamp = context.Time;
    }

    void InitializeMainInventory(PlayerModel player, ModelCommandContext context)
    {
        if (player.MainInventory is not null)
        {
            player.MainInventory.SilenceAnalyticsForNextCommand(SilentItemTypes);
            return;
        }

        var roster = ReadStartingRoster(context);
        var items = InventoryParser.ParseToItemDefinitions(
            context.GetConfigProvider().GetConfig<string>(StartingInventoryConfigId), allowProperties: false);
        player.MainInventory = context.ModelService.Create<PlayerInventory>();
        foreach (var definition in roster)
        {
            var character = context.ModelService.Create<InventoryItem>();
            character.InitCharacterWithDefinition(definition, context.ContentManager.GetCharacterUpgradeProvider());
            player.MainInventory.AddCharacter(character);
        }
        foreach (var definition in items)
        {
            // A currency can go without an id until the player is read again, on the device as on the service.
            var item = InventoryParser.CreateItem(definition, context.ContentManager, null);
            item.TrySetMergeable(true);
            player.MainInventory.Add(item, definition.ItemAmount);
        }
        Log(() => "MainInventory initialized");
        player.MainInventory.SilenceAnalyticsForNextCommand(SilentItemTypes);
        player.MainInventory.SetupForAnalytics(context.AnalyticsManager);
    }

    static List<CharacterDefinition> ReadStartingRoster(ModelCommandContext context)
    {
        var ids = StartingRosterPattern().Matches(context.GetConfigProvider().GetConfig<string>(StartingRosterConfigId));
        if (ids.Count == 0) throw new InvalidOperationException("No valid starting roster found in config.");
        var characters = context.ContentManager.GetCharacterUpgradeProvider();
        return [.. ids.Select(id => characters.GetDefinition(id.Groups[1].Value))];
    }

    void InitializeStory(PlayerModel player, ModelCommandContext context)
    {
        var token = player.MainInventory.FindOrCreateCurrencyItemWithId(
            StoryProgressModel.ChapterProgressCurrencyId, context.ModelService, context.ContentManager);
        if (player.StoryProgressModel is null)
        {
            player.StoryProgressModel = context.ModelService.Create<StoryProgressModel>();
            player.CurrentMission = context.ModelService.Create<CurrentMissionModel>();
            Log(() => "StoryProgressModel initialized");
        }
        player.StoryProgressModel.StayWithin(context.GetStoryProvider());
        player.MainInventory.SetItemAmount(token, player.StoryProgressModel.DefaultDifficultyChapter - 1);
    }

    void InitializeTeams(PlayerModel player, ModelCommandContext context)
    {
        if (player.TeamSelection is null)
        {
            var teams = context.ModelService.Create<TeamSelectionStorage>();
            teams.Initialize(context, player);
            player.TeamSelection = teams;
        }
        Log(() => $"TeamSelection for {BattleTeamKeys.StoryModeKey} initialized");
    }

    /// <summary>Loot drops with pity can begin with some misses already counted.</summary>
    static void InitializeGacha(PlayerModel player, ModelCommandContext context)
    {
        player.GachaModel ??= context.ModelService.Create<GachaModel>();
        var gameData = context.GetGameData();
        player.GachaModel.InitializePityPulls(
            from lootDrop in gameData.LootDropDefinitions
            where !string.IsNullOrEmpty(lootDrop.PityId!)
            let pity = gameData.GetLootDropPityDefinition(lootDrop.PityId!)
            where pity is not null && pity.InitialMissedPullCount > 0
            select (lootDrop.Id, (int)pity.InitialMissedPullCount));
    }

    /// <summary>The first generator has been at work forever: it is full at the first claim.</summary>
    static void InitializeResourceGenerator(PlayerModel player, ModelCommandContext context)
    {
        if (player.ResourceGenerator is { } generators)
        {
            generators.StartupInitialize(context.ContentManager, context.AnalyticsManager);
            return;
        }
        var generatorDefinition = context.GetGameData()
            .GetResourceGeneratorDefinition(context.GetConfigProvider().GetBasicGeneratorName(), FirstLevel);
        generatorDefinition.ThrowIfNull(nameof(generatorDefinition));
        player.ResourceGenerator = context.ModelService.Create<ResourceGeneratorModel>();
        player.ResourceGenerator.StartupInitialize(context.ContentManager, context.AnalyticsManager);
        player.ResourceGenerator.CreateResourceGenerator(generatorDefinition, currentTimestamp: 0, context.ContentManager);
    }

    /// <summary>What the game remembers for the player: seeds, things seen, messages, people.</summary>
    static void InitializeMemory(PlayerModel player, ModelCommandContext context)
    {
        if (player.Seed is null)
        {
            var seed = context.ModelService.Create<SeedModel>();
            seed.Initialize(context.Time);
            player.Seed = seed;
        }
        player.Seen ??= context.ModelService.Create<SeenItemsModel>();
        // Who has been met is marked only until the next start.
        player.CurrentMission.HasHeroesToMeet = player.HasHeroesToMeet;
        player.Seen.Cleanup(context.Time);
        if (player.Inbox is null)
        {
            player.Inbox = context.ModelService.Create<InboxModel>();
            player.Inbox.Initialize();
        }
        player.BlockedPlayers ??= context.ModelService.Create<BlockedPlayersModel>();
    }

    static void InitializeShop(PlayerModel player, ModelCommandContext context)
    {
        if (player.Shop is null)
        {
            player.Shop = context.ModelService.Create<CorvelShopModel>();
            player.Shop.InitializeResetCycleTimeStamps(context.GetConfigProvider(), context.Time);
        }
        player.Shop.IgnoreAnalyticsForOneCommand();
    }

    void InitializeLab(PlayerModel player, ModelCommandContext context)
    {
        if (player.LabProgressModel is null)
        {
            player.LabProgressModel = context.ModelService.Create<LabProgressModel>();
            Log(() => "LabProgressModel initialized");
        }
        player.LabProgressModel.SyncProgress(context.GetGameData().LabDefinitionProvider);
    }

    static void InitializeGamingTable(PlayerModel player, ModelCommandContext context)
    {
        if (player.GamingTable is not null) return;
        player.GamingTable = context.ModelService.Create<GamingTableModel>();
        player.GamingTable.Initialize(context.GetConfigProvider(), context.ModelService);
    }

    static void ForgetFutureClock(PlayerModel player, ModelCommandContext context)
    {
        var (config, time) = (context.GetConfigProvider(), context.Time);
        player.LoginModel.ForgetFutureClock(config, time);
        player.Shop.ForgetFutureClock(config, time);
        player.GamingTable.ForgetFutureClock(config, time);
        player.Portal?.ForgetFutureClock(time);
        foreach (var generator in player.ResourceGenerator.GetGenerators())
            generator.ForgetFutureClock(time);
    }

    /// <summary>Everything that answers questions about the player. It lives as long as the loaded player does.</summary>
    static void InitializeRules(PlayerModel player, ModelCommandContext context)
    {
        player.Services.RegisterDiaryStateResolver(player.StoryProgressModel, context.GetStoryProvider());
        player.InitializePlayerExpressionEvaluator(context.GetConfigProvider(), context.GetStoryProvider());
        player.Services.RegisterSingleton(player.PlayerEvaluator!);
        player.MainInventory.CharacterCatalog.RegisterUnregisteredCharacters();
        player.AvailabilityResolver ??= context.ModelService.Create<AvailabilityResolverModel>();
        player.InitAvailabilityResolver(context.GetFeatureUnlockProvider());
    }

    void Log(Func<string> message) => _logger?.Debug(() => $"{nameof(InitializePlayerCommand)}: {message()}");

    [GeneratedRegex(StartingRosterRegexPattern)]
    private static partial Regex StartingRosterPattern();
}
