namespace Corvel.Model;

/// <summary>Passes a node that does nothing but lead on.</summary>
public sealed class CompletePortalNodeCommand(PlayerModel player, string nodeId, IEventRuleBrokerModel ruleBroker)
    : CompletePortalNodeCommandBase(player, nodeId, ruleBroker)
{
    public CompletePortalNodeCommand() : this(null!, "", null!) { }

    protected override PortalNodeType ExpectedNodeType => PortalNodeType.Portal;

    public override void Execute(ModelCommandContext context) => CompleteMissionNode();
}

/// <summary>Half of their health for everybody who still stands.</summary>
public sealed class CompleteHealCharactersNodeCommand(
    PlayerModel player, string nodeId, IEventRuleBrokerModel ruleBroker)
    : CompletePortalNodeCommandBase(player, nodeId, ruleBroker)
{
    static readonly FixedPoint HealedPart = 0.5;

    public CompleteHealCharactersNodeCommand() : this(null!, "", null!) { }

    protected override PortalNodeType ExpectedNodeType => PortalNodeType.Heal;

    public override void Execute(ModelCommandContext context)
    {
        GetStageAndMission();
        foreach (var participation in Player.Portal!.CharacterStates.Where(state => state.HealthPercentage > 0))
            participation.HealthPercentage = FixedPoint.Min(participation.HealthPercentage + HealedPart, 1);
        CompleteMissionNode();
    }
}

/// <summary>One of the fallen stands up again. Where nobody has fallen, it is the most wounded who recovers.</summary>
public sealed class CompleteResurrectNodeCommand(PlayerModel player, string nodeId, IEventRuleBrokerModel ruleBroker)
    : CompletePortalNodeCommandBase(player, nodeId, ruleBroker)
{
    public CompleteResurrectNodeCommand() : this(null!, "", null!) { }

    protected override PortalNodeType ExpectedNodeType => PortalNodeType.Resurrect;

    public override void Execute(ModelCommandContext context)
    {
        GetStageAndMission();
        var states = Player.Portal!.CharacterStates;
        var fallen = states.FindAll(state => state.HealthPercentage <= 0);
        if (fallen.Count > 0)
        {
            // Always the same one of so many: nobody gains by trying again.
            var risen = new RandomModel().GetRandomElement(fallen, remove: false);
            risen.RestoreHealth();
            risen.ClearMana();
        }
        else
        {
            states.MinBy(state => state.HealthPercentage)?.RestoreHealth();
        }
        CompleteMissionNode();
    }
}
