namespace Corvel.Model;

using System.Text.RegularExpressions;

/// <summary>A place of a portal run. Its id tells stage, step and lane.</summary>
public sealed partial class PortalMissionNode : PortalMissionNodeBase, IMissionGraphItem
{
    public int NodeNumber { get; set; }

    /// <summary>The numbers of the nodes to which the player can go on.</summary>
    public List<int> Connections { get; set; } = [];

    public bool IsMissionCompleted { get; set; }

    public bool IsCurrentNode { get; set; }

    protected override Regex IdRegex => StageStepLane();

    /// <summary>Offers the player the relics among which to choose after the battle at this node.</summary>
    public void SetUpRelicOptions(
        PlayerModel player,
        IPortalProvider portalProvider,
        RelicOptionsGeneratorFactory optionsFactory,
        IAnalyticsManager? analytics) => throw new NotImplementedException("Portal battles do not lead to relics yet.");

    public override string ToString() => Id;

    [GeneratedRegex(@"^(?<Stage>\d+)\.(?<Step>\d+)\.(?<Lane>\d)$", RegexOptions.CultureInvariant)]
    private static partial Regex StageStepLane();
}
