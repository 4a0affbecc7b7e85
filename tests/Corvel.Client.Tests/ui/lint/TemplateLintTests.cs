/*
 * Goes through the XML templates in the assets and devtools folders and reports names, clips and
 * screens that lead nowhere. The constructor prepares the engine so that templates can be loaded
 * without the game. The first three tests collect their mistakes and hand them to
 * Findings.AssertNone, which lists them together. The last test turns this round and feeds
 * BoundNames small templates with a known slip, to prove that the check finds it.
 */
namespace Corvel.Client.Tests.UI.Lint;

using System.Xml.Linq;

public sealed class TemplateLintTests : IDisposable
{
    static readonly string Assets = Path.Combine(AppContext.BaseDirectory, "assets"), Tools = Path.Combine(AppContext.BaseDirectory, "devtools");

    /// <summary>
    /// Field initialisers run before the constructor's body, so the world is there when types and
    /// locators are registered.
    /// </summary>
    readonly World world = new();

    public TemplateLintTests()
    {
        KnownTypes.Register(typeof(DataContext).Assembly);
        KnownTypes.Register(typeof(Corvel.DevTools.DeveloperTools).Assembly);
        PictureLayers.Define();
        // Lets Engine.Assets find the tools' templates by their path within that folder; those
        // from assets are loaded through Resources.
        Engine.Assets.Locators.Add(new AssetFolder(Tools));
    }

    public void Dispose() => world.Dispose();

    [Fact]
    public void EveryTemplateBindsToWhatIsThere()
    {
        // A template's address is its path below the folder, without extension and with forward
        // slashes: ui\screens\Shop.xml becomes ui/screens/Shop. The root is checked in the plain
        // XML first, so files that are not templates are never loaded as such.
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
        // The query runs only here, so templates are loaded and checked while the world still
        // exists.
        Findings.AssertNone(mistakes);
    }

    /// <summary>What a clip cannot find stands still, and only the log says so.</summary>
    [Fact]
    public void EveryClipMovesWhatIsThere()
    {
        // The XML is searched for an Animator before anything is loaded, which spares the other
        // templates. Objects are looked up from the animator's owner, as the track names them; a
        // track without a name has nothing to look up, and an animator without a controller has no
        // clips.
        var mistakes =
            from file in Directory.EnumerateFiles(Assets, "*.xml", SearchOption.AllDirectories)
            let root = XDocument.Load(file).Root!
            where root.Name == "Object" && root.Element("Needs") is null && root.Descendants("Animator").Any()
            let thing = Resources.Load<SceneObject>(Path.ChangeExtension(Path.GetRelativePath(Assets, file), null).Replace('\\', '/'))!.Copy()
            // Heroes and foes are dressed later, and what stands on a screen is put together when it is laid out.
            where thing.AllInChildren<Figure>().All(figure => figure.Art is not null) && thing.AllInChildren<FigureImage>().Count == 0
            from animator in thing.AllInChildren<Animator>()
            from clip in animator.Controller?.AllClips ?? []
            from track in clip.Tracks
            where track.Object.Length > 0 && animator.Owner.Find(track.Object) is null
            select $"{Path.GetFileName(file)}: {clip} has no \"{track.Object}\" to move";
        Findings.AssertNone(mistakes);
    }

    /// <summary>A door shows as soon as its screen stands in a scene: a forgotten line would keep both away without a word.</summary>
    [Fact]
    public void EveryScreenStandsInASceneAndEveryStateHasAScreen()
    {
        // The views that stand in one of the three scenes. Both checks below measure against this
        // set, so a new scene must be added here or its screens count as missing.
        var shown = new[] { "Bootstrapper", "Home", "Combat" }.SelectMany(scene => ViewsOf("scenes/" + scene)).ToHashSet();
        // Only files directly in the folder are read, and only those with an Object as root, since
        // a file there need not be a template.
        var drawn = Directory.EnumerateFiles(Path.Combine(Assets, "ui/screens"), "*.xml")
            .Where(file => XDocument.Load(file).Root!.Name == "Object").SelectMany(file => ViewsOf("ui/screens/" + Path.GetFileNameWithoutExtension(file))).ToHashSet();

        // The first check starts from the screen files, the second from the states in the graph.
        // If the first fails, the second is not reached.
        Findings.AssertNone(drawn.Except(shown));
        Findings.AssertNone(ScreenStates.Views.Except(shown));

        // Views of another category are left out on all sides, so they are neither demanded nor
        // counted as shown.
        static IEnumerable<string> ViewsOf(string template) =>
            Resources.Load<SceneObject>(template)!.AllInChildren<View>(includeInactive: true).Where(view => view.Category == "General").Select(view => view.ViewName);
    }

    /// <summary>
    /// Null means that the template must pass. Keeper.Gift.Name passes though Gift is null at run
    /// time, because only types are followed here; AllowNullValues in turn does not excuse the
    /// misspelled Gfit. Shop is a feature and a popup, so in the cases with Shopping and News only
    /// the one wrong name may be reported.
    /// </summary>
    [Theory]
    [InlineData("""<NoteBinding AssociatedMember="Keeper.Gift.Name" />""", null)]
    [InlineData("""<NoteBinding AssociatedMember="Keeper.Gfit.Name" AllowNullValues="true" />""", "Keeper.Gfit.Name")]
    [InlineData("""<SetActiveBinding AssociatedMember="Title" />""", "Title is a String, which it cannot show")]
    [InlineData("""<AnimatedTextFieldBinding AssociatedMember="Visitors" />""", "Visitors is a Int32, which it cannot show")]
    [InlineData("""<TextFieldBinding AssociatedMember="Visitors" AuxiliaryViewModelType="PriceTags" AuxiliaryMember="Tga" />""", "Tga")]
    [InlineData("""<CommandContext AssociatedCommandType="BuyClientCommand"><CommandFieldBindings><Item CommandField="Cost" FixedValue="3" /></CommandFieldBindings></CommandContext>""", "has no Cost")]
    [InlineData("""<Object><Button /><CommandContext /></Object>""", "its button does nothing")]
    [InlineData("""<CommandContext AssociatedCommandType="SellClientCommand" />""", "no client command called SellClientCommand")]
    [InlineData("""<DoorBinding to="RosterState" featureUnlock="Shop" badge="ShouldShowGachaNotification" />""", null)]
    [InlineData("""<DoorBinding to="RoasterState" />""", "no state called RoasterState")]
    [InlineData("""<DoorBinding to="Shop" featureUnlock="Shopping" />""", "no feature called Shopping")]
    [InlineData("""<DoorBinding to="Shop" badge="News" />""", "no badge is called News")]
    [InlineData("""<Door to="Credits" />""", null)]
    [InlineData("""<Door to="Credtis" />""", "no popup called Credtis")]
    [InlineData("""<LocalizationTextBinding LocalizableFieldKey="Story.ChapterAndMission" />""", null)]
    [InlineData("""<LocalizationTextBinding LocalizableFieldKey="Story.Chatper" />""", "no text called Story.Chatper")]
    [InlineData("""<Object><DataContext AssociatedViewModelType="ShopWall" /></Object>""", "no view model called ShopWall")]
    [InlineData("""<ForgottenBell />""", "nobody calls Inject for it")]
    public void ASlipOfThePenIsFoundWithoutOpeningTheScreen(string content, string? expected)
    {
        using var screen = new TestScreen();
        // ToList runs the checks now and once, so both branches below judge the same list.
        var mistakes = BoundNames.FindMistakes(screen.Show($"""<Object><DataContext AssociatedViewModelType="ShopWindow" />{content}</Object>""")).ToList();
        // Single also fails when a slip is reported twice. Only the end is compared, because the
        // message begins with the template file, the component and its path.
        if (expected is null) Findings.AssertNone(mistakes);
        else Assert.EndsWith(expected, Assert.Single(mistakes));
    }
}

/// <summary>Stands on a screen, and no other part knows it.</summary>
public sealed class ForgottenBell : Component
{
    /// <summary>
    /// The attribute is what makes AsksForServices say yes. The case above holds only as long as no
    /// scanned method that injects uses a type this one is assignable to.
    /// </summary>
    [Inject] ILoggingService _log = null!;

    public void Ring() => _log.Info(() => "Somebody is at the door.");
}
