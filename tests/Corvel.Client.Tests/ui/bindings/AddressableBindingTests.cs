/*
 * Checks the bindings that fetch their templates by address. Show puts a binding under the object
 * "It" on a screen whose view model is the shared box, and setting box.Value afterwards drives the
 * binding. Installed templates carry a NoteBinding, whose notes tell which values reached them.
 * Removed objects are looked for after a step of the screen.
 */
namespace Corvel.Client.Tests.UI.Bindings;

using System.Numerics;

public sealed class AddressableBindingTests : IDisposable
{
    readonly TestScreen screen = new();
    readonly Box box = new();

    public AddressableBindingTests()
    {
        // The service and both templates have to be there before Show, as the bindings fetch by
        // key: "Row" finds Row.xml.
        screen.Services.RegisterSingleton<IAddressableResourceService>(new AddressableResourceService());
        screen.Install("Row.xml", """<Object name="Row"><DataContext AssociatedViewModelType="Ware" /><NoteBinding AssociatedMember="Name" /></Object>""");
        screen.Install("Card.xml", """<Object name="Card"><DataContext AssociatedViewModelType="Box" /><NoteBinding AssociatedMember="Value" /></Object>""");
    }

    public void Dispose() => screen.Dispose();

    SceneObject Show(string content, object? value)
    {
        // Set before the screen is shown, so the binding starts with this value.
        box.Value = value;
        return screen.Show($"""<Object><DataContext AssociatedViewModelType="Box" /><Object name="It">{content}</Object></Object>""", box).Find("It")!;
    }

    [Fact]
    public void AListLoadsItsTemplateOnceAndUsesItsRowsAgain()
    {
        var it = Show("""
            <AddressableRepeaterBinding AssociatedMember="Value" itemName="Ware"><ItemTemplate key="Row" /><BindingCompleted><Item target=".:NoteBinding" method="Bind" /></BindingCompleted></AddressableRepeaterBinding>
            <NoteBinding /><Object name="Sample" />
            """, Wares("a", "b"));
        Assert.Equal(["a", "b"], Shown());

        box.Value = Wares("c", "d", "e");
        // The list goes from two rows to three to one, with no step in between.
        box.Value = Wares("f");

        Assert.Equal(["f"], Shown());
        // Bound with the screen, and called by the list: three times each.
        Assert.Equal(6, it.Get<NoteBinding>()!.Notes.Count);
        // Three rows remain from the longest list, the two spare ones inactive, and the object
        // "Sample" is gone.
        Assert.Equal(["Ware", "Ware", "Ware"], it.Children.Select(row => row.Name));

        static Ware[] Wares(params string[] names) => [.. names.Select(name => new Ware(name, 1))];
        // A row used again keeps its older notes, so only the last one tells what it shows now.
        IEnumerable<object?> Shown() => it.Children.Where(row => row.ActiveSelf).Select(row => row.Get<NoteBinding>()!.Notes[^1]);
    }

    [Fact]
    public void AnObjectAppearsFromItsAddressInItsPlaceAndShowsTheSameViewModel()
    {
        using var log = new LogCapture();
        var it = Show("""<SceneObjectBinding AssociatedMember="Value" offset="4 5" targetScale="2 2 1" />""", "Card");
        var card = Assert.Single(it.Children);
        Assert.Equal((new Vector3(4, 5, 0), 2), (card.LocalPosition, card.LocalScale.X));
        // The card's note is the box's own value, here the address itself, which proves that both
        // share one view model.
        Assert.Equal(["Card"], card.Get<NoteBinding>()!.Notes);

        box.Value = "Row";
        screen.Step(.016f);
        Assert.Equal(["Row"], it.Children.Select(child => child.Name));

        it.Get<SceneObjectBinding>()!.FinalizeView();
        screen.Step(.016f);
        Assert.Empty(it.Children);
    }

    [Fact]
    public void AReferenceShowsItsAssetAsLongAsItIsThere()
    {
        var it = Show("""<AddressableSceneObjectInstantiateBinding AssociatedMember="Value" AllowNullValues="true" />""", new AssetReference { Key = "Row" });
        // Another reference with the same key leaves a single child, even before the next step.
        box.Value = new AssetReference { Key = "Row" };
        Assert.Single(it.Children);

        box.Value = null;
        screen.Step(.016f);
        Assert.Empty(it.Children);
    }
}
