namespace Corvel.Client.Tests.Net;

using System.Text;
using Corvel.Client.Tests.UI;
using Corvel.DevTools;
using Newtonsoft.Json.Linq;

/// <summary>A player who has come to the second chapter, with what a device needs for clubs.</summary>
sealed class Neighbour
{
    readonly Device device;

    public Neighbour(GameService service, ManualClock clock, Neighbour? earlier = null)
    {
        device = new Device(new Game(disableAnalytics: true), clock, new DirectTransport(service)).Join(earlier?.device.Token);
        device.Pipeline.AddFilter(new StateWitness(service, device.Pipeline));
        device.Load("DataPatch[]", "DataPatch");
        foreach (var document in service.Documents.Keys.Where(path => path.StartsWith("Json", StringComparison.Ordinal) && !path.Contains('/')))
            device.Load(document, document);
        device.Pipeline.ExecuteCommand(new InitializePlayerCommand(Player));
        device.Pipeline.ExecuteCommand(new InitializeInventoryItemsCommand(Player));
        device.Pipeline.ExecuteCommand(new SubscribeInboxCommand());
        device.Pipeline.ExecuteCommand(new ReachMissionCommand(Player, 2, 3));
        new IocContainer()
            .RegisterSingleton<ILocalizationProvider>(new FakeTexts())
            .RegisterSingleton<ILoggingService>(device.Log)
            .RegisterSingleton(device.Pipeline.GetConfigProvider())
            .RegisterSingleton(Player.AvailabilityResolver)
            .Inject(Clubs);
        Clubs.Initialize(device.Pipeline, default);
        Clubs.OnClubChanged += () => Changes++;
        Clubs.OnPlayerKickedFromClub += () => Dismissals++;
    }

    public ClubController Clubs { get; } = new();

    public PlayerModel Player => (PlayerModel)device.Pipeline.GameManager!.Primary;

    public Guid Id => device.Pipeline.PublicId;

    public int Changes { get; private set; }

    public int Dismissals { get; private set; }

    public string Heard => string.Join(' ', Clubs.ChatMessages.Select(message => message.Message));

    public long Coins => Player.MainInventory.GetAmountWithDefinitionId("Coins");

    /// <summary>And sits down there, as in the club rooms.</summary>
    public void Found(string name)
    {
        Await(Clubs.CreateClubAsync(
            Player, true, name, "Light", "Club_Badge_Lantern", 2, ProfanityStatus.Clean, ProfanityStatus.Clean, CorvelLanguageCode.en_US));
        Clubs.UpdateClubMemberActivity(Player);
        Play(1);
    }

    public void CallBoss()
    {
        var club = Clubs.SharedModel!;
        Run(new ResetClubBossCommand(Player, club.BossTier, club.ClubBossPoints, club.Boss is { IsDefeated: true }));
        Play(1);
    }

    public void PrepareFight()
    {
        var boss = Clubs.SharedModel!.Boss!;
        Run(new StartClubBossBattleCommand(Player, Player.CurrentMission, new ClubBossBattleCreator(), boss.BossDefinition!, boss.Status!.Health));
        Play(1);
    }

    /// <summary>Gives the damage that was done.</summary>
    public long Fight()
    {
        Run(new InitializeBattleCommand(Player, Player.CurrentMission, null));
        Run(new StartBattleCommand(Player.BattleModel!));
        Run(new InitializeClubBossBattleTimerCommand(Player));
        var fighter = new AutoBattler(Player.BattleModel!, new CommandPlayer(Player.BattleModel!, Run), new RandomModel(1), device.Log, default);
        while (fighter.NextMove()) Play(.05);
        var damage = Player.GetTotalDamageDoneToAllEnemies();
        Run(new BattleEndCommand(Player));
        // One message is read in each frame, and a fight brings hundreds.
        device.Until(() => !Clubs.SharedModel!.GetClubBossParticipant(Id)!.IsInBattle);
        return damage;
    }

    public void AssertIsWell() => Assert.DoesNotContain(device.Log.Entries, entry => entry.StartsWith("Error", StringComparison.Ordinal));

    public void Quit() => PlexaCommandPipeline.Destroy(device.Pipeline);

    public void Run(ModelCommand command) => device.Pipeline.ExecuteCommand(command);

    public void Play(double seconds) => device.Play(seconds);

    public T Await<T>(Task<T> task) => device.Await(task);

    public void Await(Task task)
    {
        device.Until(() => task.IsCompleted);
        Assert.Null(task.Exception);
    }

    public static string Write(object value) => Encoding.UTF8.GetString(Orchard.Serializer.Serialize(value));

    /// <summary>
    /// The service has run a club's command before the device hears of it: which one came last does not count. Nor do the
    /// ids that foes get anew on each side.
    /// </summary>
    public static byte[] StateOf(GameManager game)
    {
        var player = JObject.Parse(Write(game.Primary));
        player.Remove(nameof(PlayerModel.HighestExecutedSharedCommand));
        foreach (var id in player.Descendants().OfType<JProperty>().Where(member => member.Name == "LocalId")) id.Value = "";
        return Encoding.UTF8.GetBytes(player.ToString());
    }
}
