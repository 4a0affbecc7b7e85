namespace Corvel.DevTools;

using Newtonsoft.Json;

/// <summary>Passes a node of the portal run as if its fight were won. The team comes out of it with wounds, and with a relic.</summary>
public sealed class PassPortalNodeCommand : DeveloperCommand
{
    [JsonProperty]
    string _node = "";

    public PassPortalNodeCommand()
    {
    }

    /// <param name="node">Such as 1.2.2; empty for the first one that is open.</param>
    public PassPortalNodeCommand(PlayerModel player, string node = "") : base(player) => _node = node;

    public override void Execute(ModelCommandContext context)
    {
        var run = Player.Portal ?? throw new InvalidOperationException("There is no run behind the gate.");
        run.StartWorkflows();
        var stage = run.GetCurrentNode()!;
        var node = _node.Length > 0 ? stage.FindNodeById(_node) : stage.Nodes.FirstOrDefault(open => stage.GetNodeState(open) == MissionStateFlags.Available);
        stage.MoveToNode(node);
        stage.CompleteCurrentNode();
        run.Update();
        if (node!.NodeType != PortalNodeType.Battle) return;

        var losses = new[] { 0.1, 0.45, 0, 0.8, 1 };
        foreach (var (hero, loss) in Player.TeamSelection.GetBattleTeam(BattleTeamKeys.PortalModeKey).Characters.Zip(losses))
        {
            var state = run.GetOrAddParticipation((InventoryItem)hero);
            state.HealthPercentage = FixedPoint.Max(state.HealthPercentage - (FixedPoint)loss, 0);
        }
        node.SetUpRelicOptions(Player, context.GetPortalProvider(), new RelicOptionsGeneratorFactory(), context.AnalyticsManager);
        if (run.HasPendingPortalSelection) run.SelectOption(0, context);
    }
}
