/*
 * Checks how a mission workflow works out the states of its nodes and edges, reports changes and
 * survives saving. The constructor attaches the log, the rules and listeners that write into
 * changes. A test then fills the rules and calls BuildAndStart, which lays out gate, mill and
 * tower in a row and starts the workflow. Rules answers from its two sets, and what a test adds
 * after the start shows once Update has run.
 */
namespace Corvel.Model.Tests.Rules;

using Newtonsoft.Json;

public sealed class MissionWorkflowTests
{
    const MissionStateFlags Done = MissionStateFlags.Completed | MissionStateFlags.Available;

    readonly Place gate = new("Gate");
    readonly Place mill = new("Mill");
    readonly Place tower = new("Tower");
    readonly Road first = new("First");
    readonly Road second = new("Second");
    readonly MissionWorkflow<Place, Road> workflow = new();
    readonly Rules rules = new();
    readonly List<string> changes = [];

    public MissionWorkflowTests()
    {
        workflow.AddLoggingService(new FakeLog());
        workflow.AddStateProvider(rules);
        workflow.OnNodeStateChange += (_, change) => changes.Add($"{change.Item.Id}: {change.NewState}");
        workflow.OnEdgeStateChange += (_, change) => changes.Add($"{change.Item.Id}: {change.NewState}");
        workflow.OnCompleteStateChange += (_, completed) => changes.Add($"complete: {completed}");
    }

    void BuildAndStart()
    {
        workflow.Builder.AddEntryNode(gate).AddEdge(gate, mill, first).AddEdge(mill, tower, second).AddExitNode(tower);
        workflow.Start();
    }

    [Fact]
    public void AnUpdateReportsWhatChangedAlongTheWay()
    {
        rules.Completed.Add("Gate");
        BuildAndStart();
        Assert.Equal(
            (Done, MissionStateFlags.Available, false),
            (workflow.GetNodeState(gate), workflow.GetNodeState(tower), workflow.IsCompleted));
        // Gate was completed before Start, and the first evaluation reports no changes, so the
        // list is still empty.
        Assert.Empty(changes);

        rules.Completed.Add("Tower");
        workflow.Update();

        // Mill is not completed, so the exit node alone decides that the workflow is. The node's
        // change is reported before that of the whole.
        Assert.Equal(["Tower: Completed, Available", "complete: True"], changes);
    }

    [Fact]
    public void ABlockedPlaceCutsOffWhatLiesBehindIt()
    {
        rules.Blocked.Add("Mill");
        BuildAndStart();

        // A block shows only behind the node: Mill and the edge leaving it stay Available, and
        // Tower becomes Inaccessible.
        Assert.Equal(MissionStateFlags.Available, workflow.GetNodeState(mill));
        Assert.Equal(MissionStateFlags.Available, workflow.GetEdgeState(second));
        Assert.True(workflow.GetNodeState(tower).HasFlag(MissionStateFlags.Inaccessible));
    }

    [Fact]
    public void CirclesEndAndIslandsStayOutOfReach()
    {
        var island = new Place("Island");
        // Back closes a circle from mill to gate, and the walk through the graph has to end all
        // the same. Gate gets into the layout by this edge first and is made the entry node
        // afterwards.
        workflow.Builder.AddNode(island).AddEdge(mill, gate, new Road("Back"));
        BuildAndStart();

        Assert.Equal(MissionStateFlags.Inaccessible | MissionStateFlags.Locked, workflow.GetNodeState(island));
        Assert.Equal(MissionStateFlags.Available, workflow.GetNodeState(gate));
    }

    [Fact]
    public void ASavedWorkflowStartsAgain()
    {
        BuildAndStart();

        var loaded = JsonConvert.DeserializeObject<MissionWorkflow<Place, Road>>(JsonConvert.SerializeObject(workflow))!;
        // The layout comes back from JSON, so Builder is not used again, but the log and the rules
        // are attached anew before Start.
        loaded.AddLoggingService(new FakeLog());
        loaded.AddStateProvider(rules);
        loaded.Start();

        Assert.Equal(workflow.GetStateGraphAsMermaid(), loaded.GetStateGraphAsMermaid());
        Assert.Contains("""    Gate["Gate Available"]-->|First Available|Mill["Mill Available"]""", loaded.GetStateGraphAsMermaid());
    }

    [Fact]
    public void TheLayoutHasToBeSound()
    {
        // The same edge between the same nodes may be added twice. One edge object between other
        // nodes, or a second node object with a known id, is refused.
        workflow.Builder.AddEdge(gate, mill, first).AddEdge(gate, mill, first);
        Assert.Throws<InvalidOperationException>(() => workflow.Builder.AddEdge(mill, tower, first));
        Assert.Throws<InvalidOperationException>(() => workflow.Builder.AddNode(new Place("Gate")));
        var error = Assert.Throws<InvalidOperationException>(workflow.Start);
        Assert.Equal("The workflow graph must have at least one entry node.", error.Message);
    }

    public sealed class Place(string id) : IMissionGraphItem
    {
        public string Id { get; set; } = id;
    }

    public sealed class Road(string id) : IMissionGraphItem
    {
        public string Id { get; set; } = id;
    }

    sealed class Rules : IGraphStateProvider<Place, Road>
    {
        /// <summary>
        /// Holds ids rather than objects, so the same rules also fit the new Place objects of a
        /// loaded workflow.
        /// </summary>
        public HashSet<string> Completed { get; } = [];

        public HashSet<string> Blocked { get; } = [];

        public bool IsNodeAvailable(Place node) => true;

        public bool IsNodeTraversable(Place node) => !Blocked.Contains(node.Id);

        public bool IsNodeCompleted(Place node) => Completed.Contains(node.Id);

        public bool IsEdgeTraversable(Place from, Place to, Road edge) => true;

        /// <summary>
        /// The workflow reaches IsCompleted in these tests without an answer from here, since a
        /// call throws.
        /// </summary>
        public bool IsCompleted(Place[] exitNodes) => throw new NotSupportedException();
    }
}
