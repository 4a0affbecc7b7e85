namespace Corvel.Tests;

/// <summary>
/// One player goes round all battles of the content, again and again, each time with other heroes of another level and with
/// another relic, and claims what they win.
/// </summary>
sealed class GrandTour
{
    const int TeamSize = 5;

    /// <summary>Foes are up to so many levels above the heroes, so that both sides win.</summary>
    const int MaxEnemyAdvantage = 16;

    /// <summary>A battle that takes longer would never end.</summary>
    const int MaxTurns = 500;

    /// <summary>At each of them heroes learn something.</summary>
    static readonly int[] s_heroLevels = [1, 10, 25];

    readonly IContentManager content;
    readonly bool recorded;
    readonly bool reloaded;
    readonly BattleLevelDefinition[] route;
    readonly RelicDefinition[] relics;
    readonly StateHash state = new();
    PlayerSession session;

    /// <param name="recorded">Somebody watches: the battles report to a queue that keeps everything.</param>
    /// <param name="reloaded">The game is saved and loaded between the battles.</param>
    public GrandTour(IContentManager content, bool recorded = false, bool reloaded = false)
    {
        this.content = content;
        this.recorded = recorded;
        this.reloaded = reloaded;
        route =
        [
            .. content.GetBattleDataProvider().BattleLevelDefinitions,
            .. content.GetGameData().ClubBossDefinitions.Select(boss => CreateBossLevel(boss.BossDefinitionId!)),
        ];
        relics = [.. content.GetPortalProvider().RelicDefinitions];
        session = new PlayerSession(content: content);
        foreach (var hero in content.GetCharacterProvider().Definitions)
        {
            if (!session.Inventory.Characters.Any(owned => owned.DefinitionId == hero.Id)) session.Give(hero.Id);
        }
    }

    public int Battles { get; private set; }

    public int Turns { get; private set; }

    /// <summary>How many battles ended in which way.</summary>
    public SortedDictionary<EndCondition, int> Endings { get; } = [];

    /// <summary>What the abilities of the content have done on the way.</summary>
    public AbilityWitness Witness { get; } = new();

    /// <summary>A hash of how all battles went, the same on every machine.</summary>
    public ulong State => state.Value;

    public GrandTour Play(int battles)
    {
        for (var i = 0; i < battles; i++)
        {
            Play();
            if (reloaded) session = new PlayerSession(session.Save(), content);
        }
        return this;
    }

    void Play()
    {
        var random = new RandomModel(++Battles);
        session.Services.Time = PlayerSession.Start + Battles;
        var heroLevel = s_heroLevels[random.Next(s_heroLevels.Length)];
        SetOut();
        ChooseTeam(random, heroLevel);
        ChooseMission(route[Battles % route.Length].Clone(), heroLevel - 1 + random.Next(MaxEnemyAdvantage));
        TakeRelic(relics[random.Next(relics.Length)]);
        session.Run(context => session.Player.SetNewBattleModel(
            new PortalModeCreateBattle().CreateBattle(context, session.Player, recorded ? QueueRecorder.Create() : null, customGrid: null), context));

        var battle = (BattleModel)session.Player.BattleModel!;
        Witness.Watch(battle);
        session.Run(new StartBattleCommand(battle));
        var fighter = new AutoBattler(battle, new CommandPlayer(battle, session.Run), random, new NullLogger(), default);
        while (fighter.NextMove())
        {
            if (battle.TurnOperationOrder.TurnCount > MaxTurns)
                throw new InvalidOperationException($"Battle {Battles} on {session.Player.CurrentMission.BattleLevelDefinition!.Id} does not end.");
        }
        Remember(battle);
        Conclude(battle.EndResult!.EndCondition);
    }

    void ChooseTeam(RandomModel random, int level)
    {
        var heroes = session.Inventory.Characters.Cast<InventoryItem>().ToList();
        var team = new List<InventoryItem>();
        while (team.Count < TeamSize)
        {
            var hero = heroes[random.Next(heroes.Count)];
            heroes.RemoveAll(other => other.DefinitionId == hero.DefinitionId);
            hero.SetLevelAndUpdateCharacterNonSerializedFields(level, (ICharacterUpgradeProvider)content.GetCharacterProvider());
            team.Add(hero);
        }
        session.Run(new ModifyBattleTeamCommand(
            team, session.Player, session.Player.TeamSelection.GetBattleTeam(BattleTeamKeys.PortalModeKey)));
    }

    /// <summary>Everybody sets out for the portal anew, so nobody is hurt.</summary>
    void SetOut()
    {
        session.Run(new InitializeTutorialPortalCommand(session.Player));
        var stage = session.Player.Portal!.GetCurrentNode()!;
        stage.SelectedNodeId = stage.Nodes.First(node => node.NodeType == PortalNodeType.Battle).Id;
    }

    void TakeRelic(RelicDefinition relic) => session.Run(context =>
    {
        session.Player.Portal!.AddOption(PortalRewardOption.FromRelic(Model.Relic.FromDefinition(relic)));
        session.Player.Portal.SelectOption(0, context);
    });

    /// <summary>Battles of other modes take the place of the story's first one.</summary>
    void ChooseMission(BattleLevelDefinition level, int enemyLevelOffset)
    {
        var missions = content.GetStoryProvider().GetMissionDefinitions();
        var mission = missions.FirstOrDefault(mission => mission.LevelId == level.Id) ?? missions.First();
        level.ApplyEnemyLevelOffset(enemyLevelOffset);
        var player = session.Player;
        session.Run(context => player.CurrentMission.Initialize(
            mission.Id, GameplayMode.Story, level, content, mission.MissionReward, context.ModelService,
            mission.BattleBackgroundPrefab, mission.MusicId, player.Seed, player.GachaModel, player.AvailabilityResolver));
    }

    void Remember(BattleModel battle)
    {
        var ending = battle.EndResult!.EndCondition;
        Endings[ending] = Endings.GetValueOrDefault(ending) + 1;
        Turns += battle.TurnOperationOrder.TurnCount;
        state.Add(battle);
    }

    void Conclude(EndCondition ending)
    {
        session.Run(new BattleEndCommand(session.Player));
        if (ending == EndCondition.Victory)
            session.Run(new ClaimCurrentMissionRewardsCommand(session.Player.CurrentMission, session.Inventory));
        foreach (var item in session.Inventory.Entries)
            state.Add(item.Amount);
        session.Services.Calls.Clear();
        session.Services.Log.Entries.Clear();
    }

    static BattleLevelDefinition CreateBossLevel(string boss) => new(
        boss, BattleLevelDefinition.DefaultRows, BattleLevelDefinition.DefaultColumns, isEnragingBattle: false,
        [new EnemyWaveDefinition([new EnemyLayoutDefinition(boss, 3, 2, 1, Rarity.Good, objective: true, initialAttackTimer: 2, levelOffset: 0)])]);
}
