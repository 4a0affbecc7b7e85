/*
 * Runs a portal as a workflow of stages, each of which is a workflow of its own nodes. Initialize
 * sets the seed, the team and the time window, then StartWorkflows starts the run and its stages,
 * and SetCurrentNode moves the player between available stages. Start and end times are Unix
 * milliseconds, and the schedule logic in PortalModelExtensions reads them to decide whether the
 * run goes on. The saved seed makes random draws at a node repeatable.
 */
namespace Corvel.Model;

using System.Diagnostics.CodeAnalysis;
using System.Globalization;
using Newtonsoft.Json;

/// <summary>The player's portal run, stage after stage, and what the player carries through it.</summary>
public sealed partial class PortalModel : MissionWorkflow<PortalStageNode, PortalEdge>, IPortalModel, IAnalyzable
{
    /// <summary>
    /// Reported as stage or step while no node is current.
    /// </summary>
    const int NoPlace = -1;

    /// <summary>Scopes are bits: everybody can fight behind the gate, those who joined there included.</summary>
    const InventoryItemScope TeamScope = InventoryItemScope.Global | InventoryItemScope.Portal;

    PortalModelAnalytics? _analytics;

    [JsonProperty("Seed")]
    long _seed;

    public PortalModel()
    {
        AddLoggingService(new NullLogger());
        AddStateProvider(new StageStateProvider());
    }

    public long RefId { get; set; }

    [JsonProperty]
    public long StartTime { get; private set; }

    [JsonProperty]
    public long EndTime { get; private set; }

    [JsonProperty]
    public int PortalDifficultOffset { get; private set; }

    [JsonProperty]
    public int PortalEnemyRarityOffset { get; private set; }

    public EnemyGridState? EnemyGridState { get; set; }

    [JsonProperty]
    public bool IsPortalCompleted { get; private set; }

    /// <summary>
    /// Not saved, so it is false again after loading until MarkAsLaunched is called.
    /// </summary>
    [JsonIgnore]
    public bool HasLaunched { get; private set; }

    [JsonProperty]
    public PortalTags? AvailableRelicsTags { get; private set; }

    public int CurrentStage => GetCurrentNode()?.Stage ?? NoPlace;

    public int CurrentStep => GetCurrentNode()?.GetCurrentNode()?.Step ?? NoPlace;

    [JsonIgnore]
    public IEnumerable<PortalNodeType> AvailableMissionNodeTypes => AvailableNodes.Select(node => node.NodeType);

    /// <summary>
    /// Nodes that aren't battles give null, which OfType drops: an available battle and an
    /// available shop yield one entry.
    /// </summary>
    [JsonIgnore]
    public IEnumerable<PortalBattleType> AvailableCombatNodeTypes =>
        AvailableNodes.Select(node => node.BattleSettings?.BattleType).OfType<PortalBattleType>();

    /// <summary>
    /// Looks only at the current stage, and the state must equal Available exactly; a node with
    /// further flags is left out.
    /// </summary>
    IEnumerable<PortalMissionNode> AvailableNodes => Started && GetCurrentNode() is { } stage
        ? stage.Nodes.Where(node => stage.GetNodeState(node) == MissionStateFlags.Available)
        : [];

    public void Initialize(ModelCommandContext context, PlayerModel player, long startTime, long endTime)
    {
        // Hashed from the time and the player's public id, then saved, so a loaded run keeps its
        // draws.
        _seed = string.Create(CultureInfo.InvariantCulture, $"{context.Time} {context.PublicId}").GetFnv1aHashCode();
        _acquiredCharacters = context.ModelService.Create<InventoryItemCollection>();
        PreparePortalTeam(context, player);
        StartTime = startTime;
        EndTime = endTime;
        IsPortalCompleted = false;
    }

    public static void PreparePortalTeam(ModelCommandContext context, PlayerModel player) =>
        player.TeamSelection.TryInitializeBattleTeam(context, TeamScope, BattleTeamKeys.PortalModeKey);

    /// <summary>Fixes the run's layout, or takes it up again after a start of the game.</summary>
    public void StartWorkflows()
    {
        // The checks on Started let this be called again on a loaded run without starting anything
        // twice.
        if (!Started) Start();
        foreach (var stage in Nodes)
        {
            if (!stage.Started) stage.Start();
        }
    }

    public PortalStageNode? GetCurrentNode() => Nodes.FirstOrDefault(stage => stage.IsCurrentNode);

    public PortalStageNode? FindNodeById(string id) => Nodes.FirstOrDefault(stage => stage.Id == id);

    public void SetCurrentNode(PortalStageNode stage)
    {
        // Throws before any flag changes, so the previous stage stays current when the new one
        // isn't available.
        EnsureNodeAvailable(stage);
        foreach (var other in Nodes)
            other.IsCurrentNode = other == stage;
    }

    public void EnsureNodeAvailable([NotNull] PortalStageNode? stage)
    {
        stage.ThrowIfNull("node");
        PortalStageNode.ThrowUnlessAvailable(stage.Id, GetNodeState(stage));
    }

    /// <summary>A run that a clock running ahead has begun in the future begins now: the gate would stay shut for years.</summary>
    public void ForgetFutureClock(long time)
    {
        // The right side is computed from the old values, so the length is kept: a run from 1000
        // to 1500 at time 400 becomes 400 to 900.
        if (StartTime > time) (StartTime, EndTime) = (time, time + EndTime - StartTime);
    }

    /// <summary>
    /// At exactly EndTime the run hasn't ended yet, although GetTimeLeft already gives 0.
    /// </summary>
    public bool HasTimerEnded(long time) => EndTime < time;

    public long GetTimeLeft(long time) => System.Math.Max(0, EndTime - time);

    public void OverridePortalDifficultyOffset(int difficultyOffset)
    {
        // Zero is accepted; only negative offsets throw.
        if (difficultyOffset < 0)
            throw new InvalidOperationException($"{nameof(difficultyOffset)} has not be a positive number but was {difficultyOffset}");
        PortalDifficultOffset = difficultyOffset;
    }

    public void OverridePortalEnemyRarityOffset(int rarityOffset) => PortalEnemyRarityOffset = rarityOffset;

    public void MarkAsLaunched(PortalTags? relicsTags)
    {
        AvailableRelicsTags = relicsTags;
        HasLaunched = true;
    }

    /// <summary>
    /// With the end at 0, HasTimerEnded holds for any positive time, so SolvePortalScheduleState
    /// looks past this run.
    /// </summary>
    public void ResetCooldown() => EndTime = 0;

    /// <summary>
    /// The start tells which window the run has used up. At 0 it matches none, unless a window
    /// covers time 0, so the present window becomes playable again.
    /// </summary>
    public void ResetPortalSchedulerTimer() => StartTime = 0;

    public void SetPortalCompleted() => IsPortalCompleted = true;

    /// <summary>
    /// Mixing in the node's id gives nodes their own sequences. Each call starts a new generator,
    /// so two calls for one node repeat the same numbers. A seed of 0 is taken as not initialized.
    /// </summary>
    public IRandomModel GetRandomModelForNode(PortalMissionNode node) => _seed != 0
        ? new RandomModel(_seed ^ node.Id.GetFnv1aHashCode())
        : throw new InvalidOperationException("PortalModel has not been properly initialized. Call Initialize first.");

    public IEmitsRecords GetAnalyticsView() => _analytics ??= new PortalModelAnalytics(this);

    public void DeleteAnalyticsView()
    {
        foreach (var relic in _acquiredRelics)
            relic.DeleteAnalyticsView();
        foreach (var participation in CharacterStates)
            participation.DeleteAnalyticsView();
        // Expired and then dropped, so the next GetAnalyticsView builds a new view.
        _analytics?.SetExpired();
        _analytics = null;
    }

    public override string ToString()
    {
        var (start, end) = (StartTime.FromUnixTimeMilliseconds(), EndTime.FromUnixTimeMilliseconds());
        return $"Id:{Id}\nStarts:{start:D}-{start:T}\nEnds:{end:D}-{end:T}\nCompleted?{IsPortalCompleted}";
    }
}
