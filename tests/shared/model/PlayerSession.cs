namespace Corvel.Tests;

using System.Globalization;
using System.Text;
using Newtonsoft.Json.Linq;

/// <summary>One session of a player, as the game starts it: loaded or new, then made ready to play.</summary>
public sealed class PlayerSession
{
    public const long Start = 1_700_000_000_000;

    static readonly JsonSerializer s_serializer = new();

    readonly GameManager game;

    /// <param name="saved">None for a new player.</param>
    /// <param name="time">When the session begins, in Unix milliseconds.</param>
    /// <param name="disableAnalytics">As whoever plays does: each command asks every item what has changed.</param>
    public PlayerSession(byte[]? saved = null, IContentManager? content = null, long time = Start, bool disableAnalytics = false)
    {
        Content = content ?? new FakeContent();
        Services.Time = time;
        game = new GameManager(s_serializer, [], new DefaultSupportViewDefinitionProvider([]),
            new SupportSearchIndexDefinition(), [], () => new PlayerModel(),
            new CommandPipelineCreateSessionContext(Services.Log, "1.0"),
            new ModelMigrationService(new ModelMigrationContext(s_serializer, Services.Log)).WithModel<PlayerModel>().WithModel<CampaignProgressModel>());
        game.AnalyticsManager.Enabled = !disableAnalytics;
        game.ModelManager.AddFilter(new SetupTimeFilter());
        game.LoadModel(new LoadModelDescription { Type = ModelType.Primary, Data = saved ?? [] });
        Run(context => context.ContentManager = Content);
        Run(new InitializePlayerCommand(Player));
        Run(new InitializeInventoryItemsCommand(Player));
        Run(new InitializeRewardsCommand(Player));
        Run(new UpdateCharacterPromotableStatusesCommand(Player.MainInventory));
    }

    public IContentManager Content { get; }

    public FakeGameServices Services { get; } = new();

    public PlayerModel Player => (PlayerModel)game.Primary;

    public PlayerInventory Inventory => Player.MainInventory;

    /// <summary>Sends the command the way the device does: as its saved form.</summary>
    public void Send(ModelCommand command) =>
        game.ModelManager.ExecuteCommand(Services, s_serializer.SerializeWithType(command), allowTrusted: true);

    public void Run(ModelCommand command) => game.ExecuteCommand(Services, command);

    public void Run(Action<ModelCommandContext> script) => Run(new Script(script));

    public InventoryItem Give(string id, long amount = 1)
    {
        InventoryItem? given = null;
        Run(context =>
        {
            given = context.ModelService.Create<InventoryItem>();
            given.InitWithParams(id, Content);
            given.TrySetMergeable(true);
            Inventory.Add(given, amount);
        });
        return Inventory.Entries.First(item => item.Equals(given));
    }

    /// <summary>Fights the one battle of this world, against a rat.</summary>
    public void PlayMission(string rewards, EndCondition result, string id = "Cellar") => Run(context =>
    {
        var player = Player;
        var rat = new EnemyLayoutDefinition("Rat", 0, 0, 1, Rarity.Good, objective: true, initialAttackTimer: 1, levelOffset: 0);
        player.CurrentMission.Initialize(
            id, GameplayMode.Story, new BattleLevelDefinition("Cellar", 4, 14, isEnragingBattle: false, [new EnemyWaveDefinition([rat])]),
            Content, rewards, context.ModelService, "Cellar", null, player.Seed, player.GachaModel, player.AvailabilityResolver);
        player.CurrentMission.SetBattleResult(new EndResult(result));
    });

    public byte[] Save()
    {
        game.Save(Services);
        return Services.Saved[""];
    }

    /// <summary>The same without ids: each load gives one to every model that was shown and never owned.</summary>
    public string SaveWithoutIds()
    {
        var player = JObject.Parse(Encoding.UTF8.GetString(s_serializer.ExtractPayload(ModelEnvelope.Load(Save(), null).Payload)));
        foreach (var id in player.Descendants().OfType<JProperty>().Where(member => member.Name is nameof(IModel.RefId) or nameof(PlayerModel.RunningRefId)).ToList())
            id.Remove();
        return player.ToString();
    }

    /// <summary>Ends the session and begins the next one from what was saved.</summary>
    public PlayerSession Restart()
    {
        var next = new PlayerSession(Save(), Content, Services.Time);
        foreach (var (id, data) in Services.Saved)
            next.Services.Saved[id] = data;
        return next;
    }

    /// <summary>Reads a model that is saved apart from the player, unless that has been done.</summary>
    public void Load<T>(DynamicModelRef<T> reference) where T : class, IModel
    {
        if (reference.Ref is not null) return;
        var ids = Player.RunningRefId;
        game.ModelManager.LoadDynamicModel(Services.Saved[reference.RefId.ToString(CultureInfo.InvariantCulture)]);
        // A device reads it later than the service, which has given the next ids to something else by then.
        if (Player.RunningRefId != ids) throw new InvalidOperationException($"{typeof(T).Name} was saved with models that have no id.");
    }
}
