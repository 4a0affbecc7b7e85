/*
 * Turns a stage's content nodes into the places of one run and draws the relics offered at them.
 * The constructor that takes a definition prefixes the stage to the content id, and Stage, Step
 * and Lane are parsed back out of Id on each read. SetUpRelicOptions fills the option list of the
 * player's run, from which PortalModel.SelectOption later takes one.
 */
namespace Corvel.Model;

using System.Globalization;
using System.Text.RegularExpressions;

/// <summary>A place of a portal run. Its id tells stage, step and lane: <c>1.3.2</c>.</summary>
public sealed partial class PortalMissionNode : PortalMissionNodeBase, IMissionGraphItem
{
    const int OfferedRelics = 3;

    public PortalMissionNode()
    {
    }

    public PortalMissionNode(string id)
    {
        if (!IdPattern.IsMatch(id)) throw new ArgumentException($"Value must be of form 1.2.3 (got {id})", nameof(id));
        Id = id;
    }

    public PortalMissionNode(string id, PortalNodeType nodeType) : this(id) => NodeType = nodeType;

    /// <summary>
    /// Stage 1 and content id 3.2 give 1.3.2. Connections and settings are copied, so that changes
    /// in a run don't reach the shared content.
    /// </summary>
    public PortalMissionNode(int stage, PortalMissionNodeDefinition definition)
        : this(string.Create(CultureInfo.InvariantCulture, $"{stage}.{definition.Id}"), definition.NodeType)
    {
        NodeNumber = definition.NodeNumber;
        Connections = [.. definition.ConnectionsTo ?? []];
        X = definition.X;
        Y = definition.Y;
        Settings = definition.Settings?.Clone();
    }

    public int NodeNumber { get; set; }

    /// <summary>The numbers of the nodes to which the player can go on.</summary>
    public List<int> Connections { get; set; } = [];

    public bool IsMissionCompleted { get; set; }

    public bool IsCurrentNode { get; set; }

    public int Stage => IdPart("Stage");

    protected override Regex IdRegex => IdPattern;

    /// <summary>Offers the player the relics among which to choose after the battle at this node.</summary>
    public void SetUpRelicOptions(
        PlayerModel player, IPortalProvider portalProvider, IRelicOptionsGeneratorFactory optionsFactory, IAnalyticsManager? analytics)
    {
        var run = player.Portal!;
        run.ClearPortalOptions();
        // Seeded by the run and this node's id, so a repeated call draws with the same random
        // sequence.
        var random = run.GetRandomModelForNode(this);
        var relics = optionsFactory.CreateGenerator(run, portalProvider)
            .GenerateOptions(new HashSet<string>(BattleSettings?.RelicTiers ?? []), run, portalProvider);
        // Each draw removes its relic, so none is drawn twice from the list; with two relics left
        // only two options appear.
        for (var i = 0; i < OfferedRelics && relics.Count > 0; i++)
        {
            var option = PortalRewardOption.FromRelic(Relic.FromDefinition(random.GetRandomElement(relics, remove: true)));
            analytics?.RegisterAnalyzable(option, null);
            run.AddOption(option);
        }
    }

    public override string ToString() => Id;

    [GeneratedRegex(@"^(?<Stage>\d+)\.(?<Step>\d+)\.(?<Lane>\d)$", RegexOptions.CultureInvariant)]
    private static partial Regex IdPattern { get; }
}
