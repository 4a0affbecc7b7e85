/*
 * Shows small templates on a TestScreen, with a ShopWindow as the view model, and checks what a
 * NoteBinding below a DataContext writes into its Notes. Several tests go through NotesOf, which
 * shows one template and hands back the binding's own list; they then change the shop and look at
 * the same list again. Tests that need another template call screen.Show themselves. xUnit makes a
 * new instance for each test case, so shop and screen start afresh and Dispose clears the screen
 * away.
 */
namespace Corvel.Client.Tests.UI.Binding;

public sealed class DataContextTests : IDisposable
{
    readonly TestScreen screen = new();
    readonly ShopWindow shop = new() { Wares = [new("Wick", 3)] };

    public void Dispose() => screen.Dispose();

    /// <summary>
    /// Both strings are pasted into the XML as attributes, so they must be well-formed attribute
    /// text. The returned list goes on growing when the binding notes a later change, which is why
    /// callers keep it.
    /// </summary>
    List<object?> NotesOf(string settings, string around = "")
    {
        screen.Show($"""
            <Object><DataContext AssociatedViewModelType="ShopWindow" {around} />
              <Object name="Note"><NoteBinding {settings} /></Object>
            </Object>
            """, shop);
        return screen["Note"].Get<NoteBinding>()!.Notes;
    }

    /// <summary>
    /// Greet has two overloads, and the expected "hello " shows that the one with a parameter is
    /// taken: the other would give "nobody".
    /// </summary>
    [Theory]
    [InlineData("Title", "Lamps")]
    [InlineData("Keeper.Name", "Odd")]
    [InlineData("Keeper.Name.Length", 3)]
    [InlineData("Wares.Count", 1)]
    [InlineData("Greet", "hello ")]
    public void MembersAreReadByTheirPath(string path, object expected) =>
        Assert.Equal([expected], NotesOf($"""AssociatedMember="{path}" """));

    [Fact]
    public void TheEmptyPathIsTheViewModelItself() => Assert.Equal([shop], NotesOf(""));

    /// <summary>
    /// Titel names no member. Keeper.Gift.Name is spelled rightly, but Gift is null in a new
    /// Keeper, so the path breaks off on the way. Both must leave no note and an error that ends
    /// with the whole path.
    /// </summary>
    [Theory]
    [InlineData("Titel")]
    [InlineData("Keeper.Gift.Name")]
    public void AFaultyPathIsReportedWithTemplateObjectAndMember(string path)
    {
        Assert.Empty(NotesOf($"""AssociatedMember="{path}" """));

        var error = screen.Log.Errors.First();
        Assert.Contains("screen1.xml", error);
        Assert.Contains("/Canvas/Object/Note", error);
        Assert.EndsWith(path, error);
    }

    /// <summary>
    /// With AllowNullValues, the path that is an error above gives a single null note, whether the
    /// null stands at the end (Notice) or on the way (Gift).
    /// </summary>
    [Theory]
    [InlineData("Notice")]
    [InlineData("Keeper.Gift.Name")]
    public void AMissingValueIsNothingToShowWhereThatIsAllowed(string path) =>
        Assert.Equal([null], NotesOf($"""AssociatedMember="{path}" AllowNullValues="true" """));

    /// <summary>
    /// The type of the source value picks the overload of Tag: Visitors is the int 0 and gives "0
    /// dust", while Title is a string and comes back in quotes.
    /// </summary>
    [Theory]
    [InlineData("""AssociatedMember="Visitors" """, "0 dust")]
    [InlineData("""AssociatedMember="Title" """, "\"Lamps\"")]
    [InlineData("""UseFixedInputValue="true" FixedInputValue="Sale" """, "\"Sale\"")]
    [InlineData("""AssociatedMember="Title" """, "\"Lamps\"", "")]
    public void AConverterTakesTheValueThatFitsItsOperation(string source, string expected, string listed = "PriceTags")
    {
        // Registered before the screen is shown, because the note is expected as soon as Show
        // returns.
        screen.Services.RegisterSingleton(new PriceTags());
        screen.Show($"""
            <Object><DataContext AssociatedViewModelType="ShopWindow"><DependencyViewModelTypes><Item>{listed}</Item></DependencyViewModelTypes></DataContext>
              <Object name="Note"><NoteBinding {source} AuxiliaryViewModelType="{typeof(PriceTags).FullName}" AuxiliaryMember="Tag" /></Object>
            </Object>
            """, shop);

        Assert.Equal([expected], screen["Note"].Get<NoteBinding>()!.Notes);
    }

    [Fact]
    public void AChangeShowsWhereverItHappens()
    {
        var notes = NotesOf("""AssociatedMember="Keeper.Name" """);

        shop.Keeper.Rename("Even");
        Assert.Equal(["Odd", "Even"], notes);

        // Setting Name raises no event. The new name is noted only when Title announces a change
        // on the shop, so a binding must read its whole path again even if another member was
        // named.
        shop.Keeper.Name = "Third";
        shop.Title = "Wicks";
        Assert.Equal(["Odd", "Even", "Third"], notes);
    }

    [Fact]
    public void WhoChangesAValueDoesNotStumbleOverTheScreen()
    {
        NotesOf("""AssociatedMember="Keeper.Gift.Name" """);
        shop.Keeper.Gift = new("Wick", 3);
        shop.Title = "Wicks";
        // Counted only now, because opening the screen with no Gift has already logged an error.
        var before = screen.Log.Errors.Count();

        // This setter is silent. The Rename after it raises the event while Gift is null, and the
        // failed read must end in the log, not as an exception in Rename.
        shop.Keeper.Gift = null;
        shop.Keeper.Rename("Even");
        shop.Title = "Lamps";

        Assert.True(screen.Log.Errors.Count() > before);
    }

    [Fact]
    public void NothingFollowsTheViewModelOnceTheScreenIsGone()
    {
        var notes = NotesOf("""AssociatedMember="Keeper.Name" """);
        // The parent carries the DataContext, so context and binding go together. A handler left
        // on the keeper would add "Even" below.
        screen["Note"].Parent!.DestroyNow();

        shop.Keeper.Rename("Even");
        shop.Title = "Wicks";

        Assert.Equal(["Odd"], notes);
    }

    [Fact]
    public void AMemberThatFollowsTheClockIsReadAgain()
    {
        var notes = NotesOf("""AssociatedMember="Clock" """);
        // Five frames of .25 make 1.25 seconds. With an interval of .5 that is one read on
        // showing, one at .5 and one at 1.0.
        screen.Step(.25f, frames: 5);
        Assert.Equal(["read 1", "read 2", "read 3"], notes);

        var note = screen["Note"];
        note.SetActive(false);
        // One second would bring two more reads, but an inactive object reads nothing until it is
        // switched on, and then at once.
        screen.Step(.25f, frames: 4);
        Assert.Equal(3, notes.Count);

        note.SetActive(true);
        Assert.Equal(4, notes.Count);
    }

    [Fact]
    public void ABrokenBindingDoesNotKeepTheOthersFromBinding()
    {
        screen.Show("""
            <Object><DataContext AssociatedViewModelType="ShopWindow" />
              <Object name="Broken"><NoteBinding AssociatedMember="Gone" /></Object>
              <Object name="Note" active="false"><NoteBinding AssociatedMember="Title" /></Object>
              <Object name="Other"><DataContext AssociatedViewModelType="Ware" /><NoteBinding AssociatedMember="Name" /></Object>
            </Object>
            """, shop);

        // Skip(1) leaves out Broken. Note is inactive and has its value all the same; Other has a
        // context of its own for a Ware, which nobody supplied, so its list stays empty.
        Assert.Equal([["Lamps"], []], screen.Canvas.AllInChildren<NoteBinding>(includeInactive: true).Skip(1).Select(binding => binding.Notes));
    }

    /// <summary>
    /// First the template is right and the object is of the wrong type, then the object is right
    /// and the template names a type that does not exist.
    /// </summary>
    [Fact]
    public void AScreenRefusesAnotherViewModelThanItsOwn()
    {
        var error = Assert.Throws<InvalidOperationException>(() => screen.Show("""<Object><DataContext AssociatedViewModelType="ShopWindow" /></Object>""", new Ware("Wick", 3)));
        Assert.Contains("type assignable to ShopWindow is expected", error.Message);

        error = Assert.Throws<InvalidOperationException>(() => screen.Show("""<Object><DataContext AssociatedViewModelType="ShopWindwo" /></Object>""", shop));
        Assert.Contains("ShopWindwo, but the type could not be found", error.Message);
    }
}
