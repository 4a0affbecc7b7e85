/*
 * Checks how template XML becomes a tree of scene objects, and how mistakes in it are reported.
 * Read passes a text to the template reader together with the Shelf, which stands in for the asset
 * store and answers addresses from a dictionary. The nested types are the material: Everything has
 * settings of many types, Reward and Grand are grouped values, and Shopkeeper records the calls
 * stored in it. A test that includes or refers to another template puts it on the shelf before
 * reading the text that names it.
 */
namespace Corvel.Engine.Tests;

using System.Numerics;

public sealed class TemplateTests : IDisposable
{
    readonly World world = new();
    readonly Shelf shelf = new();

    /// <summary>
    /// Elements such as Everything and Shopkeeper are looked up by name, so this assembly's types
    /// must be registered before the first Read.
    /// </summary>
    public TemplateTests() => KnownTypes.Register(typeof(TemplateTests).Assembly);

    public void Dispose() => world.Dispose();

    public enum Mood { Calm, Cross }

    [Flags]
    public enum Sides { None = 0, Left = 1, Right = 2 }

    /// <summary>
    /// A group of settings that lives inside a component. Placed directly in an object it is
    /// refused with "Reward is not a component".
    /// </summary>
    [SettingGroup]
    public class Reward
    {
        public string Item { get; set; } = "";
        public int Amount { get; set; } = 1;
    }

    /// <summary>
    /// Stands in a list of Reward under its own element name, whereas a plain Item makes the list's
    /// declared type, Reward.
    /// </summary>
    public sealed class Grand : Reward
    {
        public Color Glow { get; set; }
    }

    public sealed class Picture(string name) : IAsset
    {
        public string Name { get; } = name;
    }

    /// <summary>Has a setting of every kind.</summary>
    public sealed class Everything : Component
    {
        /// <summary>
        /// A private field becomes a setting through the attribute and is written in XML under its
        /// exact name, _secret.
        /// </summary>
        [Setting] int _secret = 0;
        public int Secret => _secret;

        public bool Loud { get; set; }
        public float Speed { get; set; } = 1;
        public string? Title { get; set; }
        public Mood Mood { get; set; }
        public Sides Sides { get; set; }
        public Color Tint { get; set; } = Color.White;
        public Vector2 Size { get; set; }
        public Vector3 Spot { get; set; }
        public Rect Area { get; set; }
        public Padding Padding { get; set; }
        public Curve? Curve { get; set; }
        public Gradient? Gradient { get; set; }
        public SceneObject? Target { get; set; }
        public Everything? Partner { get; set; }
        public Picture? Picture { get; set; }
        public List<SceneObject> Targets { get; set; } = [];
        public int[] Numbers { get; set; } = [];
        public Reward? Reward { get; set; }
        public List<Reward> Rewards { get; set; } = [];
        /// <summary>
        /// Throws on odd values to show that an exception from a setter becomes a template error
        /// with its line: Even='3' gives "3 is odd".
        /// </summary>
        public int Even
        {
            get => 0;
            set { if (value % 2 != 0) throw new ArgumentException($"{value} is odd"); }
        }
    }

    /// <summary>Templates and pictures by address.</summary>
    sealed class Shelf : IAssetResolver
    {
        public readonly Dictionary<string, object> Things = new() { ["coin"] = new Picture("coin") };

        /// <summary>
        /// A thing of another type counts as missing: null comes back for an unknown address as
        /// well as for a template where a Picture was asked for. The reader turns that null into an
        /// error such as: there is no Picture "crown".
        /// </summary>
        public object? Resolve(Type type, string address) => Things.GetValueOrDefault(address) is { } found && type.IsInstanceOfType(found) ? found : null;
    }

    /// <summary>
    /// "test.xml" is only the name that errors carry; no such file is opened. The cast holds for
    /// texts whose root is Object, as a template may also begin with a data asset.
    /// </summary>
    SceneObject Read(string text) => (SceneObject)TemplateReader.Read("test.xml", new StringReader(text), shelf);

    /// <summary>
    /// Target and Partner name objects that come later in the text, so references can be resolved
    /// only once the tree is complete. "." is the object that holds the component, and
    /// "Branch/Leaf" is a path below it. Setting names are matched without regard to case, as loud
    /// and Speed show.
    /// </summary>
    const string Full = """
        <Object name="Root" tag="Hud" layer="UI" position="1 2" angle="90" scale="2">
          <Everything enabled="false" _secret="7" loud="true" Speed="2.5" title="Hi &amp; ho" Mood="Cross" Sides="Left, Right" Tint="#FF000080"
                      Size="1 2" Spot="1 2 3" Area="0 0 10 20" Padding="1 2 3 4" Curve="0:0 1:1" Gradient="0:#FFFFFF 1:#000000"
                      Target="Leaf" Partner="Branch">
            <Targets><Item>.</Item><Item>Branch/Leaf</Item></Targets>
            <Numbers><Item>1</Item><Item>2</Item></Numbers>
            <Reward Item="Gold" Amount="5" />
            <Rewards><Item Item="Dust" /><Grand Item="Crown" Glow="#FFCC00" /></Rewards>
          </Everything>
          <Object name="Branch" active="false">
            <Everything />
            <Object name="Leaf" />
          </Object>
        </Object>
        """;

    [Fact]
    public void ATemplateHoldsEveryKindOfSetting()
    {
        var root = Read(Full);
        var (all, branch) = (root.Get<Everything>()!, root.Find("Branch")!);
        Assert.Equal(("Root", "Hud", 1, new Vector3(1, 2, 0)), (root.Name, root.Tag, root.Layer, root.LocalPosition));
        Assert.Equal((90, 2), (MathF.Round(root.LocalAngle), root.LocalScale.X));
        Assert.Equal((false, 7, true, 2.5f, "Hi & ho"), (all.Enabled, all.Secret, all.Loud, all.Speed, all.Title));
        // The last two digits of #FF000080 are the alpha: hexadecimal 80 is 128, hence 128 / 255.
        Assert.Equal((Mood.Cross, Sides.Left | Sides.Right, 128 / 255f), (all.Mood, all.Sides, all.Tint.A));
        Assert.Equal((new Vector2(1, 2), new Vector3(1, 2, 3), new Rect(0, 0, 10, 20), new Padding(1, 2, 3, 4)), (all.Size, all.Spot, all.Area, all.Padding));
        Assert.Equal((0.25f, 0.5f), (all.Curve!.At(0.25f), all.Gradient!.At(0.5f).G));
        Assert.Equal((branch.Find("Leaf"), branch.Get<Everything>()), (all.Target, all.Partner));
        Assert.Equal([root, branch.Find("Leaf")!], all.Targets);
        Assert.Equal([1, 2], all.Numbers);
        Assert.Equal(("Gold", 5), (all.Reward!.Item, all.Reward.Amount));
        Assert.Equal(["Dust", "Crown"], all.Rewards.Select(reward => reward.Item));
        // The green part CC is 204, and 204 / 255 is 0.8.
        Assert.Equal(0.8f, Assert.IsType<Grand>(all.Rewards[1]).Glow.G);
        Assert.False(branch.ActiveSelf);
    }

    /// <summary>
    /// On copying, a reference into the copied tree is redirected to the copy's own object, while
    /// one to an asset or to an object outside the tree stays the same. Groups such as Reward are
    /// duplicated, so changing a copy's reward leaves the original alone. The tree that was read is
    /// not active; its copy is.
    /// </summary>
    [Fact]
    public void ACopyRefersToItsOwnPartsAndSharesAssets()
    {
        shelf.Things["outside"] = Read("<Object name='Outside' />");
        var root = Read("""
            <Object name="Root">
              <Everything Picture="coin" Target="@outside"><Targets><Item>Leaf</Item></Targets><Rewards><Item Item="Dust" /></Rewards></Everything>
              <Object name="Leaf" />
            </Object>
            """);
        var original = root.Get<Everything>()!;
        var copy = root.Copy().Get<Everything>()!;

        Assert.Same(copy.Owner.Find("Leaf"), Assert.Single(copy.Targets));
        Assert.Same(original.Picture, copy.Picture);
        Assert.Same(original.Target, copy.Target);
        Assert.NotSame(original.Rewards[0], copy.Rewards[0]);
        Assert.True(copy.Owner.ActiveInTree);
        Assert.False(root.ActiveInTree);
    }

    /// <summary>
    /// An Everything written inside the use is merged into the template's own: there is still one,
    /// with Speed 3 kept and Title replaced. Its Target must be the Label below Buy, not the one in
    /// the shelf's template. The second, unchanged use shows that the overrides do not leak into
    /// the template.
    /// </summary>
    [Fact]
    public void AnIncludedTemplateCanBeChangedWhereItStands()
    {
        shelf.Things["ui/Button"] = Read("""
            <Object name="Button">
              <Everything Speed="3" Title="Old" Target="Label" />
              <Object name="Label"><Everything Title="Play" /></Object>
            </Object>
            """);
        var shop = Read("""
            <Object name="Shop">
              <Object template="ui/Button" name="Buy" position="5 5">
                <Everything Title="New" />
                <Override object="Label" active="false"><Everything Title="Buy" /></Override>
                <Object name="Price" />
              </Object>
              <Object template="ui/Button" />
            </Object>
            """);
        var (buy, plain) = (shop.Find("Buy")!, shop.Find("Button")!);
        var changed = Assert.Single(buy.GetAll<Everything>());
        Assert.Equal((3, "New", buy.Find("Label")), (changed.Speed, changed.Title, changed.Target));
        Assert.Equal(("Buy", false), (buy.Find("Label")!.Get<Everything>()!.Title, buy.Find("Label")!.ActiveSelf));
        Assert.NotNull(buy.Find("Price"));
        Assert.Equal(("Old", "Play"), (plain.Get<Everything>()!.Title, plain.Find("Label")!.Get<Everything>()!.Title));
    }

    /// <summary>
    /// Edges are measured from the lower left corner of a 1000 by 2000 parent. In the first case
    /// the anchor is the middle of the bottom edge: 500 - 310 = 190 and 500 + 310 = 810 across, 240
    /// - 80 = 160 and 240 + 80 = 320 upwards. A margin is read as left, right, top, bottom, so '10
    /// 20 30 40' gives 10, 1000 - 20, 2000 - 30 and 40.
    /// </summary>
    [Theory]
    [InlineData("anchor='bottom' position='0 240' size='620 160'", 190, 160, 810, 320)]
    [InlineData("size='100 50' anchor='right top' pivot='1 1'", 900, 1950, 1000, 2000)]
    [InlineData("margin='10 20 30 40' anchor='stretch'", 10, 40, 980, 1970)]
    [InlineData("anchor='top stretch' pivot='0.5 1' size='0 100'", 0, 1900, 1000, 2000)]
    public void ARectangleIsPlacedByItsAnchor(string attributes, float left, float bottom, float right, float top)
    {
        var screen = Read($"<Object size='1000 2000' pivot='0 0'><Object name='Inner' {attributes} /></Object>").Copy();
        var inner = screen.Find("Inner")!;
        var (rect, place) = (inner.Get<Rectangle>()!.Rect, inner.WorldPosition);
        // Rect is relative to the object's pivot, so the world position is added to get edges in
        // the parent's space.
        Assert.Equal((left, bottom, right, top), (rect.X + place.X, rect.Y + place.Y, rect.XMax + place.X, rect.YMax + place.Y));
    }

    /// <summary>
    /// Greet and Sell are private and have no caller here: they are reached by the method names
    /// stored in _calls.
    /// </summary>
    public sealed class Shopkeeper : Component
    {
        public readonly List<string> Done = [];
        [Setting] List<StoredCall> _calls = [];

        public void Ring() => _calls.ForEach(call => call.Invoke());
        void Greet() => Done.Add("hello");
        void Sell(int amount) => Done.Add($"sold {amount}");
    }

    /// <summary>
    /// The text "3" reaches Sell as a whole number. The unknown method Dance is logged when it is
    /// invoked and throws nothing, so reading succeeds and the two calls before it have their
    /// effect.
    /// </summary>
    [Fact]
    public void ATemplateStoresCallsInTheirOrder()
    {
        using var log = new LogCapture();
        var keeper = Read("""
            <Object name="Shop">
              <Shopkeeper>
                <_calls>
                  <Item Target="." Method="Greet" /><Item Target="." Method="Sell" Argument="3" /><Item Target="." Method="Dance" />
                </_calls>
              </Shopkeeper>
            </Object>
            """).Copy().Get<Shopkeeper>()!;
        keeper.Ring();
        Assert.Equal(["hello", "sold 3"], keeper.Done);
        Assert.Equal("Error: Shopkeeper on \"/Shop\" has no method Dance", Assert.Single(log.Lines));
    }

    [Theory]
    [InlineData("<Object>\n<Everything Speed='1'", 2, "Unexpected end of file")]
    [InlineData("<Object>\n<Evrything /></Object>", 2, "there is no component or data asset called Evrything")]
    [InlineData("<Object>\n<Reward /></Object>", 2, "Reward is not a component")]
    [InlineData("<Everything />", 1, "a template begins with Object or with a data asset, and Everything is neither")]
    [InlineData("<Object>\n<Everything\nSped='1' /></Object>", 3, "Everything has no setting \"Sped\"")]
    [InlineData("<Object\nsise='1' />", 2, "an object has no setting \"sise\"")]
    [InlineData("<Object layer='Moon' />", 1, "no layer is called \"Moon\"")]
    [InlineData("<Object anchor='bottm' />", 1, "\"bottm\" is none of left")]
    [InlineData("<Object margin='5' />", 1, "a margin needs an anchor that fills an axis")]
    [InlineData("<Object>\n<Everything Speed='fast' /></Object>", 2, "\"fast\" is not a number")]
    [InlineData("<Object>\n<Everything Mood='Merry' /></Object>", 2, "\"Merry\" is none of Calm, Cross")]
    [InlineData("<Object>\n<Everything Tint='red' /></Object>", 2, "\"red\" is not a colour such as #FFCC00")]
    [InlineData("<Object>\n<Everything Size='1 2 3' /></Object>", 2, "\"1 2 3\" is not two numbers")]
    [InlineData("<Object>\n<Everything Even='3' /></Object>", 2, "3 is odd")]
    [InlineData("<Object>\n<Everything Numbers='1 2' /></Object>", 2, "written as an element of its own")]
    [InlineData("<Object>\n<Everything>\n<Numbers>\n<Item>x</Item></Numbers></Everything></Object>", 4, "\"x\" is not a whole number")]
    [InlineData("<Object>\n<Everything><Rewards>\n<Everything /></Rewards></Everything></Object>", 3, "Everything cannot stand in a list of Reward")]
    [InlineData("<Object>\n<Everything Target='Nobody' /></Object>", 2, "no object is called \"Nobody\"")]
    [InlineData("<Object>\n<Everything Target='A' />\n<Object name='A' /><Object name='A' /></Object>", 2, "2 objects are called \"A\"")]
    [InlineData("<Object>\n<Everything Partner='A' />\n<Object name='A' /></Object>", 2, "\"A\" has no Everything")]
    [InlineData("<Object>\n<Everything Picture='crown' /></Object>", 2, "there is no Picture \"crown\"")]
    [InlineData("<Object>\n<Object template='ui/None' /></Object>", 2, "there is no template \"ui/None\"")]
    [InlineData("<Object>\n<Override object='Lid' /></Object>", 2, "has no object \"Lid\" to override")]
    [InlineData("<Object>\nstray</Object>", 1, "a text has no place here: \"stray\"")]
    public void AMistakeIsNamedWithItsLine(string text, int line, string message)
    {
        var error = Assert.Single(Assert.Throws<TemplateException>(() => Read(text)).Errors);
        Assert.Equal(("test.xml", line), (error.File, error.Line));
        Assert.Contains(message, error.Message);
    }

    [Fact]
    public void AllMistakesOfAFileAreToldAtOnce()
    {
        var exception = Assert.Throws<TemplateException>(() => Read("<Object size='x'>\n<Nothing />\n<Everything Speed='y' Target='z' /></Object>"));
        Assert.Equal([1, 2, 3, 3], exception.Errors.Select(error => error.Line));
    }
}
