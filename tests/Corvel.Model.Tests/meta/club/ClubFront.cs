/*
 * Keeps two copies of one club and runs each shared command on both, once as the player's device
 * and once as that of number 99. Do runs a player's command in the session, picks out the shared
 * commands it handed to SharedModelService.Execute and passes them to Send. Send executes them on
 * both copies, compares the serialized results and gives the inbox messages of the first copy back
 * to the session. The session, the copies and the sequence number live on from call to call.
 * Start, Fight and End read the current boss, so Reset has to come before them.
 */
namespace Corvel.Model.Tests.Meta;

/// <summary>
/// A club on two devices: that of player 1, whose commands run as in the game, and another that only hears of them. What one
/// of them does differently from the other fails here.
/// </summary>
sealed class ClubFront
{
    public const long Hour = 3_600_000;

    static readonly Guid s_clubId = Guid.Parse("0f3a0000-0000-0000-0000-000000000000");
    static readonly JsonSerializer s_serializer = new();

    readonly ClubSharedModel[] copies;
    readonly FakeContent content;
    long sequence;

    /// <param name="tiers">What each needs, what a victory brings there and what a defeat takes.</param>
    public ClubFront(int members = 1, params (int Needs, int Gain, int Loss)[] tiers)
    {
        // The place in the array gives the tier its number, starting at 1. By default tier 2
        // therefore needs 10 points, gains 10 and loses 5.
        if (tiers.Length == 0) tiers = [(0, 10, 0), (10, 10, 5), (25, 15, 10)];
        content = CreateContent(tiers);
        Session = new(content: content);
        // The id must be known before the clubs are made, because CreateClub makes this player the
        // leader.
        Session.Run(context => PlayerId = context.PublicId);
        // Both copies are built by the same steps in the same order, so the comparison in Send
        // starts from equal states.
        copies = [CreateClub(members), CreateClub(members)];
        Session.Player.ClubId = s_clubId;
    }

    public PlayerSession Session { get; private set; }

    public Guid PlayerId { get; private set; }

    public ClubSharedModel Club => copies[0];

    /// <summary>
    /// There is no boss until one has been called, and reading its members before that throws.
    /// </summary>
    public ClubBoss Boss => Club.Boss!;

    public ClubBossParticipant Me => Club.GetClubBossParticipant(PlayerId)!;

    public FakeLog Log => Session.Services.Log;

    public ClubFront At(string time)
    {
        // The appended Z makes the time UTC whatever the zone of the machine, so the argument must
        // not carry an offset of its own.
        Session.Services.Time = DateTimeOffset.Parse(time + "Z").ToUnixTimeMilliseconds();
        return this;
    }

    /// <summary>The player is number 1.</summary>
    public Guid Member(int number) => number == 1 ? PlayerId : new(number, 0, 0, new byte[8]);

    public void Do(ModelCommand command)
    {
        // The list of calls grows over the whole session; the count marks where those of this
        // command begin.
        var before = Session.Services.Calls.Count;
        Session.Send(command);
        // The list is copied first because Send may run further commands in the session, which can
        // add calls while the loop is still going. Argument 1 is the sender and argument 2 the
        // serialized command.
        foreach (var call in Session.Services.Calls.Skip(before).Where(call => call.Operation == "SharedModelService.Execute").ToList())
            Send((Guid)call.Arguments[1]!, (ISharedCommand)s_serializer.DeserializeWithType((byte[])call.Arguments[2]!)!);
    }

    /// <summary>Runs the command on both devices, and what it sends to the player.</summary>
    public void Send(Guid sender, ISharedCommand command)
    {
        // Counted once for each command and not once for each device, so both copies run it under
        // the same number.
        sequence++;
        var services = Execute(copies[0], PlayerId, sender, command);
        // The services of this run are dropped: what the second device logs or sends reaches
        // nobody, and it counts only through the state of its copy.
        Execute(copies[1], Member(99), sender, command);
        Log.Entries.AddRange(services.Log.Entries);
        // Compares the serialized form, so a difference in something that is not serialized goes
        // unnoticed here.
        Assert.Equal(s_serializer.Serialize(copies[1]), s_serializer.Serialize(copies[0]));
        // These go to the session directly and not through Do, so shared commands that they cause
        // in turn are not carried to the copies.
        foreach (var message in services.CallsOf("InboxService.Send"))
            Session.Send((ModelCommand)s_serializer.DeserializeWithType((byte[])message[1]!)!);
    }

    /// <summary>Lets the club have climbed.</summary>
    public void Place(int tier, int points)
    {
        // Written without a command, hence to both copies; a change to one alone would make the
        // next Send fail.
        foreach (var copy in copies)
            (copy.BossTier, copy.ClubBossPoints) = (tier, points);
    }

    /// <summary>Calls the first boss, or the next one if the last is over.</summary>
    public void Reset(bool? defeated = null) =>
        Do(new ResetClubBossCommand(Session.Player, Club.BossTier, Club.ClubBossPoints, defeated ?? Club.Boss?.IsDefeated ?? false));

    public void Start() => Do(new StartClubBossBattleCommand(
        Session.Player, Session.Player.CurrentMission, new ClubBossBattleCreator(), Boss.BossDefinition!, Boss.Status!.Health));

    /// <summary>
    /// Plays a whole battle for any member through shared commands alone. The session's player
    /// serves as the model for each of them, and just the sender's id tells the members apart.
    /// </summary>
    public void Fight(int member, long damage)
    {
        var player = Session.Player;
        Send(Member(member), new StartClubBossBattleSharedCommand(player, 3, Boss.BossDefinition!, Session.Services.Time));
        Send(Member(member), new IncreasePlayerBattleCountSharedCommand());
        End(member, damage);
    }

    /// <summary>
    /// Can also be used alone, to finish a battle that Start has begun.
    /// </summary>
    public void End(int member, long damage) => Send(
        Member(member), new EndClubBossBattleSharedCommand(Session.Player, Session.Services.Time, damage, Boss.BossDefinition!.BossDefinitionId!));

    /// <summary>Closes the game and opens it again.</summary>
    public void Restart()
    {
        // The current time is handed over too, so that the new session goes on at the moment where
        // the old one stopped.
        Session = new(Session.Save(), content, Session.Services.Time);
        // Whatever the serializer leaves out of a club is lost here, so state that a command needs
        // later has to be serialized.
        for (var i = 0; i < copies.Length; i++)
            copies[i] = (ClubSharedModel)s_serializer.DeserializeWithType(s_serializer.SerializeWithType(copies[i]))!;
    }

    FakeGameServices Execute(ClubSharedModel copy, Guid owner, Guid sender, ISharedCommand command)
    {
        // New services for each run, so that the log and the messages read by Send belong to this
        // one command.
        var services = new FakeGameServices { Sequence = sequence, Time = Session.Services.Time };
        // The round trip gives each copy a command of its own, which shares no objects with the
        // other copy or with the session's player.
        var received = (ISharedCommand)s_serializer.DeserializeWithType(s_serializer.SerializeWithType(command))!;
        received.Execute(new(owner, s_clubId, copy, 0, s_serializer, null!, null!, null!) { SenderId = sender, BroxContext = services });
        return services;
    }

    ClubSharedModel CreateClub(int members)
    {
        var club = new ClubSharedModel { Name = "Bakers", BossTier = 1 };
        club.Initialize(new(PlayerId, Guid.Empty, ClubMemberRole.Leader), isOpen: true);
        // Number 1 is already in as leader, so the others start at 2 and a club of one skips the
        // loop.
        for (var number = 2; number <= members; number++)
            club.Join(new(Member(number), Guid.Empty), ClubSharedModel.MaxMembers);
        return club;
    }

    static FakeContent CreateContent((int Needs, int Gain, int Loss)[] tiers)
    {
        static string List(IEnumerable<string> records) => $"[{string.Join(",", records)}]";
        // The numbers tie the records together: Tier_2 names the pool Hall_2, and Hall_2 names the
        // enemy ClubBoss_2.
        var levels = Enumerable.Range(1, tiers.Length).ToList();
        // The active 22 hours and the cooldown of 2 fill one day. Rewards exist for 13 tiers
        // however many are asked for, and their amounts tell them apart: at tier 2 a victory
        // brings 102 gems and a defeat 2.
        return new FakeContent()
            .WithConfig(ResetCycleDateTimeHelper.DailyResetCycleOffsetConfigId, "04:00")
            .WithConfig("ClubBoss.ActiveDuration", 22 * Hour)
            .WithConfig("ClubBoss.CooldownDuration", 2 * Hour)
            .WithConfig("ClubBoss.NumberOfAttempts", 3L)
            .With("JsonFeatureUnlockData", new FeatureUnlockProvider(ContentReader.Read<FeatureUnlockContainer>("""
                {'FeatureUnlockDefinition': [{'Id': 'ClubBoss', 'Feature': 'ClubBoss', 'MasterEnabled': true}, {'Id': 'Pity', 'Feature': 'GachaPity'}, {'Id': 'AutoPromotion', 'Feature': 'AutoPromotion'}]}
                """)))
            .With("JsonEnemyData", new EnemyProvider(ContentReader.Read<EnemyContainer>($$"""
                {'EnemyDefinition': {{List(levels.Select(tier => $"{{'Id': 'ClubBoss_{tier}', 'Health': 30000, 'Attack': 10, 'Width': 10, 'Height': 2, 'VariantName': ''}}"))}},
                 'EnemyRarityDefinition': [{'Id': 'Good', 'Rarity': 1, 'AttackMultiplier': 1, 'HealthMultiplier': 1}],
                 'EnemyLevelDefinition': [{'Id': '1', 'AttackMultiplier': 1, 'HealthMultiplier': 1}]}
                """)))
            .WithGameData($"""
                'ClubBossDefinition': {List(levels.Select(tier => $"{{'Id': 'Hall_{tier}', 'BossDefinitionId': 'ClubBoss_{tier}', 'BackgroundDefinition': 'Square'}}"))},
                'ClubBossProgressionDefinition': {List(tiers.Select((tier, i) => $"{{'Id': 'Tier_{i + 1}', 'ClubBossTier': {i + 1}, 'RequiredPoints': {tier.Needs}, 'PointGain': {tier.Gain}, 'PointLoss': {tier.Loss}, 'ClubBossPool': 'Hall_{i + 1}'}}"))},
                'ClubBossRewardDefinition': {List(Enumerable.Range(1, 13).Select(tier => $"{{'Id': 'Tier_{tier}', 'Tier': {tier}, 'RewardWin': 'Currency{{Gem({100 + tier})}}', 'RewardLoss': 'Currency{{Gem({tier})}}'}}"))}
                """);
    }
}
