/*
 * Checks how RepeaterBinding keeps the children of "List" in step with ShopWindow.Wares. Show
 * builds the screen from a chosen number of designed rows, and assigning Wares then rebinds them.
 * A NoteBinding in a row records the names it received, which Shown reads back.
 */
namespace Corvel.Client.Tests.UI.Binding;

public sealed class RepeaterTests : IDisposable
{
    readonly TestScreen screen = new();
    readonly ShopWindow shop = new();

    public void Dispose() => screen.Dispose();

    static List<Ware> Wares(params string[] names) => [.. names.Select(name => new Ware(name, 1))];

    /// <summary>
    /// Hidden rows keep their old notes, so inactive ones are left out and the last note is the
    /// current name.
    /// </summary>
    IEnumerable<object?> Shown() => screen["List"].Children
        .Where(row => row.ActiveSelf && row.Get<NoteBinding>() is not null)
        .Select(row => row.Get<NoteBinding>()!.Notes[^1]);

    /// <summary>
    /// Shelf ignores the layout and must survive as a child that is not a row.
    /// </summary>
    void Show(string settings = "", int rows = 2) => screen.Show($"""
        <Object><DataContext AssociatedViewModelType="ShopWindow" />
          <Object name="List"><RepeaterBinding AssociatedMember="Wares" {settings} />
            {string.Concat(Enumerable.Repeat("""<Object name="Row"><DataContext AssociatedViewModelType="Ware" /><NoteBinding AssociatedMember="Name" /></Object>""", rows))}
            <Object name="Shelf"><LayoutElement IgnoreLayout="true" /></Object>
          </Object>
        </Object>
        """, shop);

    [Fact]
    public void RowsComeAndGoWithTheListAndAreUsedAgain()
    {
        shop.Wares = Wares("wick", "oil", "glass");
        Show();
        Assert.Equal(["wick", "oil", "glass"], Shown());
        // The array keeps the row objects themselves. Comparing it at the end proves that spare
        // rows were hidden and used again, not destroyed.
        var rows = screen["List"].Children.ToArray();
        Assert.Equal(["Row (template)", "Shelf", "Row", "Row", "Row"], rows.Select(row => row.Name));

        shop.Wares = Wares("rope");
        Assert.Equal(["rope"], Shown());

        shop.Wares = Wares("rope", "soap");
        Assert.Equal(["rope", "soap"], Shown());
        Assert.Equal(rows, screen["List"].Children);
    }

    [Fact]
    public void ExistingRowsAreFilledInPlace()
    {
        shop.Wares = Wares("wick", "oil");
        // Here the designed rows are the whole supply: two wares hide the third row, while four
        // log an error and leave the old content.
        Show("""UseExistingChildDataContexts="true" """, rows: 3);
        Assert.Equal(["wick", "oil"], Shown());

        shop.Wares = Wares("a", "b", "c", "d");
        Assert.Contains("there are only 3 and view model requires 4", screen.Log.Errors.First());
        Assert.Equal(["wick", "oil"], Shown());
    }
}
