namespace Corvel.Engine.Tests;

public sealed class UiGraphTests : IDisposable
{
    const string Graph = """
        <UiGraph>
          <Nodes>
            <Item id="start" kind="StartNode"><Outputs><Item><Targets><Item>home</Item></Targets></Item></Outputs></Item>
            <Item id="home" name="HomeState">
              <Outputs><Item><Targets><Item>bend</Item></Targets></Item></Outputs>
              <EnterShow><Item category="Main" view="Home" /></EnterShow>
              <ExitHide><Item category="Main" view="Home" /></ExitHide>
            </Item>
            <Item id="bend" kind="PassThroughNode"><Outputs><Item><Targets><Item>shop</Item></Targets></Item></Outputs></Item>
            <Item id="shop" name="ShopState">
              <EnterShow><Item category="Main" view="Shop" /><Item category="Main" view="Purse" /></EnterShow>
              <ExitHide><Item category="Main" view="Shop" /></ExitHide>
            </Item>
            <Item id="far" name="FarState" />
          </Nodes>
        </UiGraph>
        """;

    readonly World world = new();
    readonly List<string> heard = [];

    public void Dispose() => world.Dispose();

    View AddView(string name)
    {
        var view = SceneObject.Create(name).Add<View>();
        (view.Category, view.ViewName) = ("Main", name);
        view.ShowMotion.Finished += () => heard.Add($"{name} shown");
        view.HideMotion.Finished += () => heard.Add($"{name} hidden");
        return view;
    }

    UiGraphController AddGraph()
    {
        var controller = SceneObject.Create("Graphs").Add<UiGraphController>();
        controller.Graphs.Add((UiGraph)TemplateReader.Read("Graph.xml", new StringReader(Graph), AssetResolver.Instance));
        return controller;
    }

    static void Wait(float seconds)
    {
        for (; seconds > 0; seconds -= .05f) Loop.Step(.05f);
    }

    /// <summary>Wherever they come to hang, and in the order of the tree.</summary>
    [Fact]
    public void EveryViewIsFoundAlsoBelowObjectsThatGotItLater()
    {
        var (first, second) = (SceneObject.Create("First"), SceneObject.Create("Second"));
        var (late, moved) = (SceneObject.Create("Late", SceneObject.Create("Deep", first)), SceneObject.Create("Moved"));
        SceneObject.Create("View", moved).Add<View>().ViewName = "moved";
        late.Add<View>().ViewName = "late";
        moved.SetParent(SceneObject.Create("Deep", second));
        second.SetActive(false);

        Assert.Equal(["late", "moved"], Views.All.Select(view => view.ViewName));
    }

    [Fact]
    public void EnteringANodeShowsItsViewsAndHidesThoseOfTheLast()
    {
        var (home, shop, purse, graph) = (AddView("Home"), AddView("Shop"), AddView("Purse"), AddGraph());
        using var log = new LogCapture();
        Assert.True(home.IsHidden && !home.Owner.ActiveSelf);

        graph.SendEvent("EnterHomeState");
        Wait(.1f);
        Assert.InRange(home.Progress, .4f, .6f);
        Wait(.2f);
        graph.SendEvent("EnterShopState");
        Wait(.4f);

        Assert.Equal(["Home shown", "Home hidden", "Shop shown", "Purse shown"], heard);
        Assert.Equal((0f, false), (home.Progress, home.Owner.ActiveSelf));
        Assert.Equal([shop, purse], Views.Visible);

        graph.SendEvent("ReturnHomeState");
        Wait(.4f);
        Assert.Equal([home, purse], Views.Visible);
        Assert.Empty(log.Lines);
    }

    [Fact]
    public void AWayThatNobodyDrewIsTakenAndTold()
    {
        var graph = AddGraph();
        graph.SendEvent("EnterHomeState");
        using var log = new LogCapture();

        graph.SendEvent("EnterFarState");
        graph.SendEvent("EnterNowhere");

        Assert.Equal("FarState", graph.ActiveNode?.Name);
        Assert.Equal(2, log.Lines.Count);
    }

    [Fact]
    public void AViewShownAgainOnItsWayOutTurnsRound()
    {
        var view = AddView("Home");
        view.Show(instant: true);
        view.Hide();
        Wait(.05f);
        view.Show();
        Wait(.3f);

        Assert.True(view.IsVisible);
        Assert.Equal(["Home shown", "Home shown"], heard);
    }

    [Fact]
    public void AGraphWithALooseEndIsRefused()
    {
        var error = Assert.Throws<TemplateException>(() => TemplateReader.Read("Graph.xml", new StringReader(Graph.Replace("<Item>shop</Item>", "<Item>shed</Item>")), AssetResolver.Instance));

        Assert.Contains("\"bend\" leads to \"shed\"", error.Message);
    }
}
