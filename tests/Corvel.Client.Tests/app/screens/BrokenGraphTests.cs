namespace Corvel.Client.Tests.App;

public sealed class BrokenGraphTests
{
    [Theory]
    [InlineData("""<Item id="A"><Outputs><Item><Targets><Item>Bend</Item></Targets></Item></Outputs></Item><Item id="Bend" kind="PassThroughNode" />""",
        "Node A has connection without target state!")]
    [InlineData("""<Item id="A"><Outputs><Item><Targets><Item>Bend</Item></Targets></Item></Outputs></Item><Item id="Bend" kind="PassThroughNode"><Outputs><Item><Targets><Item>Bend</Item></Targets></Item></Outputs></Item>""",
        "Node A has connection without target state!")]
    [InlineData("""<Item id="A"><Outputs><Item><Targets><Item>ShopGraph</Item></Targets></Item></Outputs></Item><Item id="ShopGraph" kind="SubGraphNode" />""",
        "ShopState")]
    public void AGraphThatLeadsNowhereIsRefused(string nodes, string complaint)
    {
        using var screen = new TestScreen();
        screen.Install("Graph.xml", $"<UiGraph><Nodes>{nodes}</Nodes></UiGraph>");
        var graph = Resources.Load<UiGraph>("Graph")!;
        Assert.Contains(complaint, Assert.Throws<InvalidOperationException>(() => new NodraStateMachine([graph], [])).Message);
    }
}
