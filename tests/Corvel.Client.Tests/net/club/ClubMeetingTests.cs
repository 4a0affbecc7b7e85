namespace Corvel.Client.Tests.Net;

using System.Text;
using Corvel.Client.Tests.UI;
using Corvel.DevTools;
using Newtonsoft.Json.Linq;

/// <summary>Two players of the real game meet in a club. Both devices and the service must agree on it all the time.</summary>
public sealed class ClubMeetingTests : IDisposable
{
    readonly World world = new();
    readonly ManualClock clock = new();
    readonly GameService service;

    public ClubMeetingTests() =>
        service = new(new Game(disableAnalytics: true), Orchard.Serializer, clock) { Documents = ShippedDocuments.Read(), StateOf = StateOf };

    public void Dispose() => world.Dispose();

    [Fact]
    public void TwoNeighboursFindEachOther()
    {
        var (marta, agnes) = (new Neighbour(service, clock), new Neighbour(service, clock));
        marta.Found("Lamplighters");
        var changes = marta.Changes;
        var found = agnes.Await(agnes.Clubs.DiscoverAsync(new DiscoveryQueryBuilder<ClubDiscoverable>("GetByName").WithParameter("@filteredClubName", "LAMP"))).Single();
        Assert.Equal(MembershipResult.Succeeded, agnes.Await(agnes.Clubs.EnterClubAsync(agnes.Player, found.GuildId)));
        // She sits down, and is seen.
        Assert.Equal(("Leader Member", changes + 2), (RolesIn(marta), marta.Changes));

        foreach (var (who, text) in ((Neighbour, string)[])[(marta, "Come in."), (agnes, "Is there tea?"), (agnes, "And a chair?"), (marta, "Both.")])
            who.Clubs.SendChatMessage(text, CorvelLanguageCode.en_US);
        marta.Play(1);
        Assert.Equal("Come in. Is there tea? And a chair? Both.", marta.Heard);
        Assert.Equal(marta.Heard, agnes.Heard);

        // The lead goes on, and with it the key to the door.
        Assert.Equal(MembershipResult.Unauthorized, agnes.Await(agnes.Clubs.KickAsync(agnes.Player, marta.Id)));
        Assert.Equal(MembershipResult.Succeeded, marta.Await(marta.Clubs.PromoteToLeaderAsync(marta.Clubs.SharedModel!, marta.Player, agnes.Id)));
        marta.Play(1);
        Assert.Equal(("Member Leader", agnes.Id), (RolesIn(marta), marta.Clubs.ChatMessages[^1].NotificationTargetId));
        Assert.Equal(MembershipResult.Succeeded, agnes.Await(agnes.Clubs.KickAsync(agnes.Player, marta.Id)));
        marta.Play(1);
        Assert.Equal((1, false, null), (marta.Dismissals, marta.Player.IsInClub, marta.Clubs.SharedModel));
        Assert.Equal((0, "Leader"), (agnes.Dismissals, RolesIn(agnes)));
        Assert.Equal(2, agnes.Clubs.ChatMessages.Count(message => message.IsNotification));

        // She comes back the next day, and finds what was said last.
        for (var number = 1; number <= 10; number++) agnes.Clubs.SendChatMessage($"{number}", CorvelLanguageCode.en_US);
        agnes.Play(1);
        agnes = new(service, clock, agnes);
        agnes.Await(agnes.Clubs.LoadClubAsync(agnes.Player));
        Assert.Equal(["1", "2", "3", "4", "5", "6", "7", "8", "9", "10"], agnes.Clubs.ChatMessages.Where(message => !message.IsNotification).Select(message => message.Message));
        Assert.Equal(12, agnes.Clubs.ChatMessages.Count);
        Assert.Empty(service.Faults);
    }

    [Fact]
    public void WhoeverStaysLeadsTheClubAtOnce()
    {
        var (marta, agnes) = (new Neighbour(service, clock), new Neighbour(service, clock));
        marta.Found("Lamplighters");
        agnes.Await(agnes.Clubs.EnterClubAsync(agnes.Player, marta.Clubs.SharedModelId));
        marta.Await(marta.Clubs.LeaveClubAsync(marta.Player, marta.Player.ClubId));
        agnes.Play(1);
        Assert.Equal("Leader", RolesIn(agnes));
        Assert.Empty(service.Faults);
    }

    [Fact]
    public void TheyFightOneBossAndBothArePaidTheNextDay()
    {
        var (marta, agnes) = (new Neighbour(service, clock), new Neighbour(service, clock));
        marta.Found("Lamplighters");
        agnes.Await(agnes.Clubs.EnterClubAsync(agnes.Player, marta.Clubs.SharedModelId));
        marta.CallBoss();
        marta.PrepareFight();
        agnes.PrepareFight();
        var damage = agnes.Fight() + marta.Fight();

        Assert.Equal("Leader Member", RolesIn(marta));
        var boss = agnes.Clubs.SharedModel!.Boss!;
        Assert.Equal(damage, boss.Participants.Sum(participant => participant.TotalDamage));
        Assert.Equal(damage, boss.Status!.MaxHealth * (boss.Status.TimesKilled + 1) - boss.Status.Health);

        clock.Advance(24 * 60 * 60);
        marta.Play(20);
        agnes.CallBoss();
        foreach (var neighbour in (Neighbour[])[marta, agnes])
        {
            var before = neighbour.Coins;
            neighbour.Run(new ClaimClubBossRewardsCommand(neighbour.Player));
            neighbour.Play(1);
            Assert.True(neighbour.Coins > before);
        }
        Assert.Equal("Leader Member", RolesIn(agnes));
        Assert.Empty(service.Faults);
    }

    string RolesIn(Neighbour neighbour)
    {
        neighbour.Play(1);
        neighbour.AssertIsWell();
        var club = neighbour.Clubs.SharedModel!;
        Assert.Equal(Write(service.SharedModels.Find<ClubSharedModel>(neighbour.Clubs.SharedModelId)!), Write(club));
        return string.Join(' ', club.Members.Select(member => member.Role));
    }

    static string Write(object value) => Encoding.UTF8.GetString(Orchard.Serializer.Serialize(value));

    /// <summary>
    /// The service has run a club's command before the device hears of it: which one came last does not count. Nor do the
    /// ids that foes get anew on each side.
    /// </summary>
    static byte[] StateOf(GameManager game)
    {
        var player = JObject.Parse(Write(game.Primary));
        player.Remove(nameof(PlayerModel.HighestExecutedSharedCommand));
        foreach (var id in player.Descendants().OfType<JProperty>().Where(member => member.Name == "LocalId")) id.Value = "";
        return Encoding.UTF8.GetBytes(player.ToString());
    }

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
            device.Pipeline.ExecuteCommand(new SubscribeInboxCommand());
            device.Pipeline.ExecuteCommand(new ReachMissionCommand(Player, 2, 3));
            new IocContainer()
                .RegisterSingleton<ILocalizationProvider>(new FakeTexts())
                .RegisterSingleton<ILoggingService>(device.Log)
                .RegisterSingleton(device.Pipeline.ContentManager!.GetConfigProvider())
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

        public void Found(string name) => Await(Clubs.CreateClubAsync(
            Player, true, name, "Light", "Club_Badge_Lantern", 2, ProfanityStatus.Clean, ProfanityStatus.Clean, CorvelLanguageCode.en_US));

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

        public void Run(ModelCommand command) => device.Pipeline.ExecuteCommand(command);

        public void Play(double seconds) => device.Play(seconds);

        public T Await<T>(Task<T> task) => device.Await(task);

        public void Await(Task task)
        {
            device.Until(() => task.IsCompleted);
            Assert.Null(task.Exception);
        }
    }
}
