namespace Corvel.Model;

/// <summary>Passes a node that does nothing but lead on.</summary>
public sealed class CompletePortalNodeCommand : CompletePortalNodeCommandBase
{
    public CompletePortalNodeCommand() { }

    public CompletePortalNodeCommand(PlayerModel player, string nodeId, IEventRuleBrokerModel ruleBroker)
        : base(player, nodeId, ruleBroker) { }

    protected override PortalNodeType ExpectedNodeType => PortalNodeType.Portal;

    public override void Execute(ModelCommandContext context) => CompleteMissionNode();
}

/// <summary>Half of their health for everybody who still stands.</summary>
public sealed class CompleteHealCharactersNodeCommand : CompletePortalNodeCommandBase
{
    static readonly FixedPoint HealedPart = 0.5;

    public CompleteHealCharactersNodeCommand() { }

    public CompleteHealCharactersNodeCommand(PlayerModel player, string nodeId, IEventRuleBrokerModel ruleBroker)
        : base(player, nodeId, ruleBroker) { }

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
public sealed class CompleteResurrectNodeCommand : CompletePortalNodeCommandBase
{
    public CompleteResurrectNodeCommand() { }

    public CompleteResurrectNodeCommand(PlayerModel player, string nodeId, IEventRuleBrokerModel ruleBroker)
        : base(player, nodeId, ruleBroker) { }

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
