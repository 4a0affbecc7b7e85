/*
 * Checks how a template passes arguments to the parts it includes, with real XML files in a
 * temporary folder. The constructor writes ui/Door.xml, a part with two needed and two optional
 * arguments. A test then writes its own use of a part through Load and compares either the line
 * from Describe or the error thrown. xUnit makes a new instance for each case, so a test may
 * overwrite Door.xml without disturbing the next.
 */
namespace Corvel.Engine.Tests;

public sealed class TemplateArgumentTests : IDisposable
{
    readonly AppFolders folders = AppFolders.Temporary();
    readonly World world;

    public TemplateArgumentTests()
    {
        KnownTypes.Register(typeof(TemplateTests).Assembly);
        // Packaged now points to the same temporary folder as Persistent, so deleting Persistent
        // in Dispose also removes what Write made. The world must be given the changed folders,
        // hence this order.
        folders = folders with { Packaged = folders.Persistent };
        world = new(folders);
        // {0} names no argument and stays in the title as it is. A News object is kept when Badge
        // is not empty or when Loud is false; if both hold, Find returns the one for Badge.
        Write("ui/Door.xml", """
            <Object name="{Icon}">
              <Needs To="Home" Icon="House" />
              <Takes Badge="" Loud="true" />
              <Everything title="{0} to {To}" loud="{Loud}" />
              <Object name="News" if="{Badge}"><Everything title="{Badge}" /></Object>
              <Object name="News" if="!{Loud}"><Everything title="hush" /></Object>
            </Object>
            """);
    }

    public void Dispose()
    {
        world.Dispose();
        Directory.Delete(folders.Persistent, recursive: true);
    }

    void Write(string file, string text)
    {
        var path = Path.Combine(folders.Packaged, file);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllText(path, text);
    }

    SceneObject Load(string text)
    {
        Write("use.xml", text);
        return Resources.Load<SceneObject>("use")!;
    }

    static string Describe(SceneObject door)
    {
        var own = door.Get<TemplateTests.Everything>()!;
        return $"{door.Name}: {own.Title}, {(own.Loud ? "loud" : "quiet")}{(door.Find("News") is { } news ? $", {news.Get<TemplateTests.Everything>()!.Title}" : "")}";
    }

    /// <summary>
    /// In the fourth case an empty To counts as given, the user's name wins over {Icon}, and the
    /// added Everything is merged into the existing one, so the title stays. In the fifth, the
    /// using file's own Needs makes Way "Lane", hence To "Lane" and Icon "Lanes".
    /// </summary>
    [Theory]
    [InlineData("<Object template='ui/Door' To='Shop' Icon='Coin' />", "Coin: {0} to Shop, loud")]
    [InlineData("<Object template='ui/Door' To='Shop' Icon='Coin' Loud='false' Badge='HasNews' />", "Coin: {0} to Shop, quiet, HasNews")]
    [InlineData("<Object template='ui/Door' To='Shop' Icon='Coin' Loud='false' />", "Coin: {0} to Shop, quiet, hush")]
    [InlineData("<Object template='ui/Door' name='Own' To='' Icon='Coin'><Everything speed='2' /></Object>", "Own: {0} to , loud")]
    [InlineData("<Object template='ui/Door' To='{Way}' Icon='{Way}s'><Needs Way='Lane' /></Object>", "Lanes: {0} to Lane, loud")]
    public void APartIsMadeOfWhatItsUserGives(string use, string expected) => Assert.Equal(expected, Describe(Load(use)));

    /// <summary>
    /// Loaded directly, a part falls back on the values in its Needs; included without them, it is
    /// an error.
    /// </summary>
    [Fact]
    public void APartOnItsOwnShowsItsOwnValues() => Assert.Equal("House: {0} to Home, loud", Describe(Resources.Load<SceneObject>("ui/Door")!));

    [Fact]
    public void WhatLiesDeepInAPartIsChangedByItsNameAlone()
    {
        Write("ui/Paper.xml", "<Object><Object name='Sheet'><Object name='Foot' /></Object></Object>");
        var paper = Load("<Object template='ui/Paper'><Override object='Foot'><Object name='Button' /></Override></Object>");
        Assert.NotNull(paper.Find("Sheet/Foot/Button"));
    }

    [Theory]
    [InlineData("<Object>\n<Object template='ui/Door' Icon='Coin' /></Object>", "use.xml(2): ", "Door.xml(2): needs \"To\"")]
    [InlineData("<Object>\n<Object template='ui/Door' To='' Icon=''\nBagde='A' /></Object>", "use.xml(3): ", "Door.xml(2): takes no \"Bagde\", only To, Icon, Badge, Loud")]
    [InlineData("<Object>\n<Object template='ui/Door' To='' Icon='' Loud='very' /></Object>", "use.xml(2): ", "Door.xml(4): \"very\" is not true or false")]
    [InlineData("<Object>\n<Object template='ui/Plain' To='Shop' /></Object>", "use.xml(2): ", "\"ui/Plain\" takes no arguments, and so no \"To\"")]
    [InlineData("<Object>\n<Everything target='@ui/Door' /></Object>", "use.xml(2): ", "\"ui/Door\" needs arguments")]
    [InlineData("<Object>\n<Everything title='{Way}' /></Object>", "use.xml(2): ", "neither needs nor takes an argument {Way}")]
    [InlineData("<Object>\n<Object To='Shop' /></Object>", "use.xml(2): ", "an object has no setting \"To\"")]
    [InlineData("<Object>\n<Object template='ui/Endless' More='yes' /></Object>", "use.xml(2): ", "the template includes itself")]
    public void AMistakeIsToldWithThePlaceOfTheUseAndOfThePart(string use, string place, string message)
    {
        Write("ui/Plain.xml", "<Object />");
        Write("ui/Endless.xml", "<Object><Takes More='' /><Object if='{More}' template='ui/Endless' More='{More}' /></Object>");
        var error = Assert.Single(Assert.Throws<TemplateException>(() => Load(use)).Errors);
        Assert.Contains(place, error.ToString());
        Assert.Contains(message, error.Message);
    }

    /// <summary>
    /// The door fetched before the reload is the one described after it, so it has to be changed in
    /// place and keep the arguments of its use, Shop and Coin.
    /// </summary>
    [Fact]
    public void ASavedPartShowsAtOnceInWhatUsesIt()
    {
        var door = Load("<Object><Object template='ui/Door' To='Shop' Icon='Coin' /></Object>").Copy().Find("Coin")!;
        Write("ui/Door.xml", "<Object name='{Icon}'><Needs To='' Icon='' /><Everything title='on to {To}' loud='true' /></Object>");
        TemplateReload.Reload();
        Assert.Equal("Coin: on to Shop, loud", Describe(door));
    }
}
