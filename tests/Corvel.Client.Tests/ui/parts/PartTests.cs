/*
 * Builds small screens from the shared part templates and checks what they show and which commands
 * a touch sends. The constructor makes the shipped templates, the texts and the binding functions
 * known, which has to happen before a test shows markup that uses them. Each test binds a plain
 * view model, taps by object name and reads the result from the ShopDesk placed in the same
 * markup. Since the view models announce no changes, a test calls Bind after changing one.
 */
namespace Corvel.Client.Tests.UI.Parts;

public sealed class PartTests : IDisposable
{
    readonly TestScreen screen = new();

    public PartTests()
    {
        // The templates are read from the assets folder beside the test program; without this
        // locator names such as ui/parts/ListRow would not be found.
        Engine.Assets.Locators.Add(new AssetFolder(Path.Combine(AppContext.BaseDirectory, "assets")));
        screen.Services.RegisterSingleton<ILocalizationProvider>(new FakeTexts());
        screen.Services.RegisterSingleton(new CommonBindingFunctions());
    }

    public void Dispose() => screen.Dispose();

    public sealed record Errand(string Name, Enum State) : IViewModel;

    public sealed class ErrandList : IViewModel
    {
        public List<Errand> Errands { get; set; } = [];
    }

    [Fact]
    public void AScreenOfPartsShowsItsRowsAndSendsWhatIsTouched()
    {
        // The row is installed under the name that the list asks for in its Row attribute, so this
        // must come before the screen is shown.
        screen.Install("errand.xml", """
            <Object template="ui/parts/ListRow" Model="Errand" Title="Name" State="State">
              <Override object="Right"><Object template="ui/parts/Button" name="Go" Label="Errands.Go" Command="BuyClientCommand" Field="Ware" Value="Name" /></Override>
            </Object>
            """);
        var list = new ErrandList { Errands = [new("bread", RowState.Ready), new("tea", RowState.Open), new("wicks", RowState.Done)] };
        var root = screen.Show("""
            <Object template="ui/parts/Screen" View="Errands" Model="ErrandList" Title="Errands.Title">
              <ShopDesk />
              <Override object="Content"><Object template="ui/parts/List" Items="Errands" Row="errand" Empty="Errands.None" /></Override>
            </Object>
            """, list);
        root.Get<View>()!.Show(instant: true);
        screen.Step(.016f, frames: 2);

        // RowState.Open has no picture of its own: it uses the plain Row, while Ready and Done add
        // their names to it.
        Assert.Equal(["Row-Ready", "Row", "Row-Done"], Rows().Select(row => row.Get<Image>()!.Sprite!.Name).Select(Path.GetFileNameWithoutExtension));
        Assert.Equal("Errands.Title", root.Find("Header/Words/Title")!.Get<Text>()!.Value);
        // The button fills Ware from the row's Name and sets nothing else, so the desk hears bread
        // with the number 0.
        screen.Tap("Go");
        Assert.Equal(["buy bread for 0"], root.Get<ShopDesk>()!.Heard);

        // An empty list must remove the old rows and show the text named by Empty.
        list.Errands = [];
        root.Get<DataContext>()!.Bind();
        Assert.Equal((0, "Errands.None"), (Rows().Count(), screen.TextOf("Empty")));
        Assert.Empty(screen.Log.Errors);
    }

    public sealed class Stall : IViewModel
    {
        public bool IsOpen { get; set; }
        public string Ware => "bread";
    }

    [Fact]
    public void WhatDoesNotWorkYetIsGreyAndATouchSaysWhy()
    {
        var toast = screen.Show("""<Object name="Toast"><CanvasGroup /><Text /><NotificationBehaviour text="." /></Object>""");
        // The touch on the grey button reports through this singleton, so it is registered before
        // anything is tapped.
        screen.Services.RegisterSingleton(toast.Get<NotificationBehaviour>()!);
        var stall = new Stall();
        var root = screen.Show("""
            <Object><DataContext associatedViewModelType="Stall" /><ShopDesk />
              <Object template="ui/parts/Action" Label="Stall.Buy" Command="BuyClientCommand" Field="Ware" Value="Ware" Works="IsOpen" Why="Stall.Shut" />
            </Object>
            """, stall);
        // Works is bound to IsOpen, which starts false. The tap therefore goes to the toast with
        // the text from Why, and no command reaches the desk.
        screen.Tap("Action");
        Assert.Equal(("Button-Off", "Stall.Shut", 0), (Look(), screen.TextOf("Toast"), root.Get<ShopDesk>()!.Heard.Count));

        stall.IsOpen = true;
        root.Get<DataContext>()!.Bind();
        screen.Tap("Action");
        Assert.Equal(("Button-Primary", 1), (Look(), root.Get<ShopDesk>()!.Heard.Count));

        string Look() => Path.GetFileNameWithoutExtension(root.Find("Action")!.Get<Image>()!.Sprite!.Name);
    }

    /// <summary>
    /// Finds rows by their state binding and sorts them by object name, so comparisons do not hang
    /// on the order in which the world returns them.
    /// </summary>
    static IEnumerable<SceneObject> Rows() => World.FindAll<RowStateBinding>().Select(row => row.Owner).OrderBy(row => row.Name);
}
