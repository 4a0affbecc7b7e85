namespace Corvel.Client.Tests.UI.Lint;

using System.Xml.Linq;

public sealed class TemplateLintTests : IDisposable
{
    static readonly string Assets = Path.Combine(AppContext.BaseDirectory, "assets"), Tools = Path.Combine(AppContext.BaseDirectory, "devtools");

    readonly World world = new();

    public TemplateLintTests()
    {
        KnownTypes.Register(typeof(DataContext).Assembly);
        KnownTypes.Register(typeof(Corvel.DevTools.DeveloperTools).Assembly);
        PictureLayers.Define();
        Engine.Assets.Locators.Add(new AssetFolder(Tools));
    }

    public void Dispose() => world.Dispose();

    [Fact]
    public void EveryTemplateBindsToWhatIsThere()
    {
        var mistakes =
            from folder in new[] { Assets, Tools }
            from file in Directory.EnumerateFiles(folder, "*.xml", SearchOption.AllDirectories)
            let root = XDocument.Load(file).Root!
            // A part with arguments is looked at in each template that uses it.
            where root.Name == "Object" && root.Element("Needs") is null
            let address = Path.ChangeExtension(Path.GetRelativePath(folder, file), null).Replace('\\', '/')
            let template = folder == Tools ? Engine.Assets.LoadAsync<SceneObject>(address).Result! : Resources.Load<SceneObject>(address)!
            from mistake in BoundNames.FindMistakes(template)
            select $"{address}: {mistake}";
        Assert.Empty(mistakes);
    }

    /// <summary>A part that no longer has the name by which a clip calls it would stand still, and only the log would know.</summary>
    [Fact]
    public void EveryAnimatorFindsWhatItsClipsMove()
    {
        using var log = new LogCapture();
        var animated =
            from file in Directory.EnumerateFiles(Assets, "*.xml", SearchOption.AllDirectories)
            let root = XDocument.Load(file).Root!
            where root.Name == "Object" && root.Element("Needs") is null
            from animator in Resources.Load<SceneObject>(Path.ChangeExtension(Path.GetRelativePath(Assets, file), null).Replace('\\', '/'))!.AllInChildren<Animator>(includeInactive: true)
            // What all heroes share has no picture of its own.
            where animator.Owner.AllInChildren<Figure>(includeInactive: true).All(figure => figure.Art is not null)
            select animator.Owner;
        var canvas = SceneObject.Create("Canvas");
        canvas.Add<Canvas>();
        foreach (var template in animated)
        {
            var moving = template.Copy(canvas);
            moving.SetActive(true);
            foreach (var state in moving.Get<Animator>()!.Controller!.States)
            {
                moving.Get<Animator>()!.Play(state.Name);
                Loop.Step(.01f);
            }
            moving.Destroy();
            Loop.Step(0);
        }
        Assert.Equal("", string.Join("\n", log.Lines.Where(line => line.Contains("Clip \"")).Distinct()));
    }

    /// <summary>A door shows as soon as its screen stands in a scene: a forgotten line would keep both away without a word.</summary>
    [Fact]
    public void EveryScreenStandsInASceneAndEveryStateHasAScreen()
    {
        var shown = new[] { "Bootstrapper", "Home", "Combat" }.SelectMany(scene => ViewsOf("scenes/" + scene)).ToHashSet();
        var drawn = Directory.EnumerateFiles(Path.Combine(Assets, "ui/screens"), "*.xml")
            .Where(file => XDocument.Load(file).Root!.Name == "Object").SelectMany(file => ViewsOf("ui/screens/" + Path.GetFileNameWithoutExtension(file))).ToHashSet();

        Assert.Empty(drawn.Except(shown));
        Assert.Empty(ScreenStates.Views.Except(shown));

        static IEnumerable<string> ViewsOf(string template) =>
            Resources.Load<SceneObject>(template)!.AllInChildren<View>(includeInactive: true).Where(view => view.Category == "General").Select(view => view.ViewName);
    }

    [Theory]
    [InlineData("""<NoteBinding AssociatedMember="Keeper.Gift.Name" />""", null)]
    [InlineData("""<NoteBinding AssociatedMember="Keeper.Gfit.Name" AllowNullValues="true" />""", "Keeper.Gfit.Name")]
    [InlineData("""<SetActiveBinding AssociatedMember="Title" />""", "Title is a String, which it cannot show")]
    [InlineData("""<AnimatedTextFieldBinding AssociatedMember="Visitors" />""", "Visitors is a Int32, which it cannot show")]
    [InlineData("""<TextFieldBinding AssociatedMember="Visitors" AuxiliaryViewModelType="PriceTags" AuxiliaryMember="Tga" />""", "Tga")]
    [InlineData("""<CommandContext AssociatedCommandType="BuyClientCommand"><CommandFieldBindings><Item CommandField="Cost" FixedValue="3" /></CommandFieldBindings></CommandContext>""", "has no Cost")]
    [InlineData("""<CommandContext AssociatedCommandType="SellClientCommand" />""", "no client command called SellClientCommand")]
    [InlineData("""<DoorBinding to="RosterState" feature="Shop" badge="ShouldShowGachaNotification" />""", null)]
    [InlineData("""<DoorBinding to="RoasterState" />""", "no state called RoasterState")]
    [InlineData("""<DoorBinding to="Shop" feature="Shopping" />""", "no feature called Shopping")]
    [InlineData("""<DoorBinding to="Shop" badge="News" />""", "no badge is called News")]
    [InlineData("""<LocalizationTextBinding LocalizableFieldKey="Story.ChapterAndMission" />""", null)]
    [InlineData("""<LocalizationTextBinding LocalizableFieldKey="Story.Chatper" />""", "no text called Story.Chatper")]
    [InlineData("""<Object><DataContext AssociatedViewModelType="ShopWall" /></Object>""", "no view model called ShopWall")]
    public void ASlipOfThePenIsFoundWithoutOpeningTheScreen(string content, string? expected)
    {
        using var screen = new TestScreen();
        var mistakes = BoundNames.FindMistakes(screen.Show($"""<Object><DataContext AssociatedViewModelType="ShopWindow" />{content}</Object>""")).ToList();
        if (expected is null) Assert.Empty(mistakes);
        else Assert.EndsWith(expected, Assert.Single(mistakes));
    }
}
