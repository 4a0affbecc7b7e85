/*
 * Lets heroes and relics into a portal run. For a hero by choice, AddCharacterSelectionCommand
 * fills the run's options and leaves the node open, then SelectPortalCharacterCommand takes one by
 * its index and completes the node. CompleteAddCharacterNodeCommand does it all in one step,
 * without options. SelectPortalOptionCommand takes a relic and completes no node. The node
 * commands check the node through their base class before they change the run.
 */
namespace Corvel.Model;

using Newtonsoft.Json;

/// <summary>Offers heroes who would join the run. The node stays open until one is chosen.</summary>
public sealed class AddCharacterSelectionCommand(PlayerModel player, string nodeId, IEventRuleBrokerModel ruleBroker)
    : CompletePortalNodeCommandBase(player, nodeId, ruleBroker)
{
    /// <summary>
    /// Leaves the fields empty for the deserializer to fill.
    /// </summary>
    public AddCharacterSelectionCommand() : this(null!, "", null!) { }

    protected override PortalNodeType ExpectedNodeType => PortalNodeType.AddCharacter;

    public override void Execute(ModelCommandContext context)
    {
        var (_, node) = GetStageAndMission();
        var recruits = new PortalRecruits(Player, node, context);
        var count = context.GetConfigProvider().GetConfig<long>(PortalConfig.AddCharacterOptionCount);
        var offered = recruits.DrawOffer((int)count);

        var run = Player.Portal!;
        // Old options go first, so that a second offer replaces the first. The draw comes before
        // this, so if it fails the old options remain.
        run.ClearPortalOptions();
        foreach (var character in offered)
        {
            var option = PortalRewardOption.FromCharacter(character);
            context.AnalyticsManager?.RegisterAnalyzable(option, null);
            run.AddOption(option);
        }
    }
}

/// <summary>One of the heroes offered joins the run, and the player goes on.</summary>
public sealed class SelectPortalCharacterCommand(
    PlayerModel player, string nodeId, IEventRuleBrokerModel ruleBroker, int optionIndex)
    : CompletePortalNodeCommandBase(player, nodeId, ruleBroker)
{
    [JsonProperty("OptionIndex")] int _optionIndex = optionIndex;

    public SelectPortalCharacterCommand() : this(null!, "", null!, 0) { }

    protected override PortalNodeType ExpectedNodeType => PortalNodeType.AddCharacter;

    public override void Execute(ModelCommandContext context)
    {
        // Called only for its checks, so that nothing is taken at a node that is closed or of
        // another kind.
        GetStageAndMission();
        // The option is taken while the node is still open; if this throws, the node is not
        // completed.
        TakeOption(Player.Portal!, _optionIndex, PortalRewardOptionType.Character, context);
        CompleteMissionNode();
    }
}

/// <summary>Somebody joins the run without being asked for.</summary>
public sealed class CompleteAddCharacterNodeCommand(PlayerModel player, string nodeId, IEventRuleBrokerModel ruleBroker)
    : CompletePortalNodeCommandBase(player, nodeId, ruleBroker)
{
    public CompleteAddCharacterNodeCommand() : this(null!, "", null!) { }

    public event Action<InventoryItem>? OnCharacterSelected;

    protected override PortalNodeType ExpectedNodeType => PortalNodeType.AddCharacter;

    public override void Execute(ModelCommandContext context)
    {
        var (_, node) = GetStageAndMission();
        var character = new PortalRecruits(Player, node, context).Recruit();
        Player.Portal!.AddCharacter(character);
        CompleteMissionNode();
        // Raised last, so listeners find the node completed and the hero already given to the run.
        OnCharacterSelected?.Invoke(character);
    }
}

/// <summary>The player takes one of the relics offered after a battle.</summary>
public sealed class SelectPortalOptionCommand(PlayerModel player, int optionIndex) : PortalRunCommand(player)
{
    [JsonProperty("OptionIndex")] int _optionIndex = optionIndex;

    public SelectPortalOptionCommand() : this(null!, 0) { }

    public override void Execute(ModelCommandContext context)
    {
        // Needs only a run and no node id, so the checks of the node commands do not apply here.
        var run = FindPlayer()?.Portal ?? throw new InvalidOperationException("No portal available");
        TakeOption(run, _optionIndex, PortalRewardOptionType.Relic, context);
    }
}
