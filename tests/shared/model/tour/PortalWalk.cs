namespace Corvel.Tests;

/// <summary>
/// Somebody who walks through a portal by commands alone: rests when hurt, takes what is offered, fights with whoever stands
/// best, and again with the others when that was not enough.
/// </summary>
/// <param name="start">The run has begun.</param>
/// <param name="reloaded">The game is closed and opened again after each command.</param>
sealed class PortalWalk(PlayerSession start, long seed, bool reloaded = false)
{
    const int TeamSize = 5;

    /// <summary>A battle that is not decided by then is given up.</summary>
    const int MaxTurns = 60;

    /// <summary>Nobody uses more of them in a battle, unless one pays for the next.</summary>
    const int MaxPowers = 1000;

    /// <summary>Whoever has less of their health stays out of it, while there are others.</summary>
    static readonly FixedPoint s_hurt = 0.35;

    readonly RandomModel random = new(seed);
    PlayerSession session = start;
    bool hasGivenUp;

    public PlayerSession Session => session;

    public PortalModel Run => session.Player.Portal!;

    /// <summary>The kinds of all nodes that were visited, in order.</summary>
    public List<PortalNodeType> Way { get; } = [];

    public int Battles { get; private set; }

    public int LostBattles { get; private set; }

    /// <summary>Whoever has fallen, also those who rose again.</summary>
    public int Falls { get; private set; }

    /// <summary>A hash of all battles.</summary>
    public StateHash Course { get; } = new();

    public PortalWalk Play()
    {
        while (!Run.IsPortalCompleted && !hasGivenUp)
            Step();
        return this;
    }

    void Step()
    {
        var stage = Run.GetCurrentNode()!;
        if (Run.HasPendingPortalSelection)
        {
            var choice = random.Next(Run.GetOptionCount());
            Send(player => new SelectPortalOptionCommand(player, choice));
        }
        else if (stage.IsCompleted)
        {
            Send(player => Run.IsCompleted ? new CompletePortalCommand(player) : new AdvanceStageCommand(player, player.EventRuleBrokerModel));
        }
        else
        {
            var open = stage.Nodes.Where(node => stage.GetNodeState(node) == MissionStateFlags.Available).ToList();
            Visit(open.Find(node => node.NodeType == Wish) ?? open[random.Next(open.Count)]);
        }
    }

    PortalNodeType Wish
    {
        get
        {
            var health = Run.CharacterStates.ConvertAll(state => state.HealthPercentage);
            return health.Count(one => one <= 0) > 1 ? PortalNodeType.Resurrect
                : health.Count(one => one < 0.6) > 1 ? PortalNodeType.Heal
                : PortalNodeType.AddCharacter;
        }
    }

    void Visit(PortalMissionNode node)
    {
        Way.Add(node.NodeType);
        switch (node.NodeType)
        {
            case PortalNodeType.Battle:
                Fight(node.Id);
                break;
            case PortalNodeType.Heal:
                Send(player => new CompleteHealCharactersNodeCommand(player, node.Id, player.EventRuleBrokerModel));
                break;
            case PortalNodeType.Resurrect:
                Send(player => new CompleteResurrectNodeCommand(player, node.Id, player.EventRuleBrokerModel));
                break;
            case PortalNodeType.AddCharacter:
                Send(player => new AddCharacterSelectionCommand(player, node.Id, player.EventRuleBrokerModel));
                Send(player => new SelectPortalCharacterCommand(player, node.Id, player.EventRuleBrokerModel, 0));
                break;
            default:
                Send(player => new CompletePortalNodeCommand(player, node.Id, player.EventRuleBrokerModel));
                break;
        }
    }

    public void Fight(string node)
    {
        var team = ChooseTeam();
        if (team.Count == 0)
        {
            hasGivenUp = true;
            return;
        }
        Battles++;
        var standing = CountFallen();
        var members = team.ConvertAll(hero => hero.RefId);
        Send(player => new ModifyBattleTeamCommand(
            Heroes.Where(hero => members.Contains(hero.RefId)), player, player.TeamSelection.GetBattleTeam(BattleTeamKeys.PortalModeKey)));
        // What is prepared for a battle is not saved: whoever closes the game here chooses the node again.
        session.Send(new InitializePortalBattleCommand(session.Player, session.Player.CurrentMission, node));
        session.Run(new InitializeBattleCommand(session.Player, session.Player.CurrentMission, null));
        var battle = (BattleModel)session.Player.BattleModel!;
        session.Run(new StartBattleCommand(battle));
        var fighter = new AutoBattler(battle, new CommandPlayer(battle, session.Run), random, new NullLogger(),
            AutoBattlerSettings.Read(session.Content.GetConfigProvider()));
        while (battle.TurnOperationOrder.TurnCount < MaxTurns && fighter.NextMove())
        {
            if (fighter.Abilities > MaxPowers)
                throw new InvalidOperationException($"Powers go on for ever with {string.Join(", ", Run.AcquiredRelics.Select(relic => relic.Id))}");
        }
        Course.Add(battle);
        // Fleeing ends a battle, too, and whoever fled would try the same again for ever.
        hasGivenUp = !battle.HasBattleEnded;
        session.Run(battle.HasBattleEnded ? new BattleEndCommand(session.Player) : new BattleFleeCommand(session.Player));
        Falls += CountFallen() - standing;
        if (session.Player.CurrentMission.IsClaimable)
            Send(player => new ClaimCurrentMissionRewardsCommand(player.CurrentMission, player.MainInventory));
        else
            LostBattles++;
        session.Services.Calls.Clear();
        session.Services.Log.Entries.Clear();
    }

    IEnumerable<InventoryItem> Heroes => session.Inventory.Characters.Concat(Run.AcquiredCharacters.Characters).Cast<InventoryItem>();

    int CountFallen() => Run.CharacterStates.Count(state => state.HealthPercentage <= 0);

    List<InventoryItem> ChooseTeam() =>
    [
        .. Heroes.Select(hero => (Hero: hero, Health: Run.FindParticipation(hero)?.HealthPercentage ?? 1))
            .Where(one => one.Health > 0)
            .OrderByDescending(one => one.Health > s_hurt)
            .ThenByDescending(one => one.Hero.Power)
            .Select(one => one.Hero)
            .DistinctBy(hero => hero.DefinitionId)
            .Take(TeamSize),
    ];

    void Send(Func<PlayerModel, ModelCommand> command)
    {
        session.Send(command(session.Player));
        if (!reloaded) return;
        session = new(session.Save(), session.Content, session.Services.Time);
        if (!Run.IsPortalCompleted) session.Send(new ContinuePortalCommand(session.Player));
    }
}
