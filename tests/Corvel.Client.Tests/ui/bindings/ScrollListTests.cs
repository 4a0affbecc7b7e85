/*
 * Checks that CorvelScrollList shows long lists through a few reused views. Show builds a window
 * 500 units high over ShopWindow.Wares, and ScrollTo, a drag or a new list moves the content. Seen
 * then reads back which wares lie in the window by parsing their texts, so the checks follow what
 * is visible and not the list's own bookkeeping. Where a test checks without stepping a frame, the
 * change must take effect at once.
 */
namespace Corvel.Client.Tests.UI.Bindings;

using System.Numerics;

public sealed class ScrollListTests : IDisposable
{
    readonly TestScreen screen = new();
    readonly ShopWindow shop = new() { Wares = Wares(1000) };

    public void Dispose() => screen.Dispose();

    static List<Ware> Wares(int count) => [.. Enumerable.Range(0, count).Select(i => new Ware($"ware {i}", i))];

    /// <summary>A window of 500 units over rows of 90 with a gap of 10.</summary>
    void Show(string list = """<CorvelScrollList><Config spaceY="10" /></CorvelScrollList>""", string repeater = "") => screen.Show($"""
        <Object name="Shop" size="500 500"><DataContext AssociatedViewModelType="ShopWindow" />
          <Image /><Mask /><ScrollView content="Rows" />{list}<CorvelRepeaterBinding AssociatedMember="Wares" ItemTemplate="Row" {repeater} />
          <Object name="Rows" size="400 500">
            <Object name="Row" size="400 90"><DataContext AssociatedViewModelType="Ware" />
              <Object name="Name" anchor="stretch"><Text /><TextFieldBinding AssociatedMember="Name" /></Object>
            </Object>
          </Object>
        </Object>
        """, shop);

    /// <summary>The numbers of the wares on the screen, from the top.</summary>
    IEnumerable<int> Seen()
    {
        // A ware counts as seen when the centre of its text lies strictly inside the window.
        // Heights are in the window's own space, with zero in the middle, so half the height is
        // the limit.
        var window = screen["Shop"].Get<Rectangle>()!;
        return World.FindAll<Text>()
            .Where(text => Math.Abs(HeightOf(text)) < window.Height / 2)
            .OrderByDescending(HeightOf)
            .Select(text => int.Parse(text.Value["ware ".Length..]));

        float HeightOf(Text text) => Vector3.Transform(text.Owner.WorldPosition, window.Owner.WorldToLocal).Y;
    }

    void ScrollTo(float part)
    {
        // Vertical position 1 is the top, so the part is turned round: 0 means top, 1 means end.
        // The frame lets the list place its views.
        screen["Shop"].Get<ScrollView>()!.NormalizedPosition = new(0, 1 - part);
        screen.Step(.016f);
    }

    /// <summary>
    /// A row takes 90 + 10 = 100, so the content is 99990 high and can scroll 99490. Halfway is
    /// 49745, exactly the centre of row 497, which makes 498 the first seen; at the end it is 995.
    /// </summary>
    [Theory]
    [InlineData(0, 0)]
    [InlineData(.5f, 498)]
    [InlineData(1, 995)]
    public void AThousandRowsMakeOnlyThoseThatAreSeen(float part, int first)
    {
        Show();
        ScrollTo(part);

        Assert.Equal(first, Seen().First(), tolerance: 1);
        Assert.InRange(Seen().Count(), 5, 6);
        // Seven texts serve a thousand wares: five fit the window, and the rest are spare for rows
        // at the edges.
        Assert.Equal(7, World.FindAll<Text>().Count);
        Assert.All(World.FindAll<Text>(), text => Assert.Equal(0, text.Owner.WorldPosition.X, tolerance: .001f));
    }

    [Fact]
    public void AFingerMovesTheList()
    {
        Show();
        Pointers.Current.Press(new(540, 960));
        // The finger rises 400 units, four rows at most. Part of the way may go into recognizing
        // the drag, hence the range.
        for (var y = 0; y <= 400; y += 40)
        {
            Pointers.Current.Move(new(540, 960 + y));
            screen.Step(.016f);
        }

        Assert.InRange(Seen().First(), 2, 4);
    }

    [Fact]
    public void ANewListShowsAtOnceAlsoInViewsThatWereThere()
    {
        Show();
        // No frame is stepped in this test. The names differ from the indexes, so a view that kept
        // its old text would be noticed.
        shop.Wares = [new("ware 70", 1), new("ware 71", 1)];
        Assert.Equal([70, 71], Seen());

        shop.Wares = [];
        Assert.Empty(Seen());

        // Growing again from an empty list must start at the top with views that had been put
        // away.
        shop.Wares = Wares(20);
        Assert.Equal([0, 1, 2, 3, 4], Seen());
    }

    [Fact]
    public void AGridBringsAnItemIntoTheMiddle()
    {
        Show("""<CorvelScrollList Direction="Grid"><Config width="90" height="90" spaceX="10" spaceY="10" columns="4" /></CorvelScrollList>""");
        // Five rows of four fit. The numbers are sorted because items in the same row have the
        // same height.
        Assert.Equal(Enumerable.Range(0, 20), Seen().Order());

        screen["Shop"].Get<CorvelScrollList>()!.ScrollContentTo(402);

        // Item 402 is in row 402 / 4 = 100. With that row in the middle, rows 98 to 102 are seen,
        // which are items 392 to 411. The 24 texts are six rows of four.
        Assert.Equal(Enumerable.Range(392, 20), Seen().Order());
        Assert.Equal(24, World.FindAll<Text>().Count);
    }

    [Fact]
    public void AGridThatBecomesShorterShowsItsEndAtOnce()
    {
        Show("""<CorvelScrollList Direction="Grid"><Config width="90" height="90" spaceX="10" spaceY="10" columns="4" /></CorvelScrollList>""");
        ScrollTo(.5f);
        // 80 wares make 20 rows, far above the old position, so the list must pull back to rows 15
        // to 19, items 60 to 79.
        shop.Wares = Wares(80);
        Assert.Equal(Enumerable.Range(60, 20), Seen().Order());
    }

    [Fact]
    public void AShelfRunsSidewaysAndStaysWhereItIs()
    {
        screen.Show("""
            <Object name="Shop" size="500 500"><DataContext AssociatedViewModelType="ShopWindow" />
              <Image /><Mask /><ScrollView content="Shelf" horizontal="true" vertical="false" />
              <CorvelScrollList Direction="Horizontal"><Config spaceX="10" /></CorvelScrollList><CorvelRepeaterBinding AssociatedMember="Wares" ItemTemplate="Jar" />
              <Object name="Shelf" size="500 400">
                <Object name="Jar" size="90 400"><DataContext AssociatedViewModelType="Ware" /><Object name="Name"><Text /><TextFieldBinding AssociatedMember="Name" /></Object></Object>
              </Object>
            </Object>
            """, shop);
        Assert.Equal([0, 1, 2, 3, 4], Jars());

        screen["Shop"].Get<ScrollView>()!.NormalizedPosition = new(.5f, 1);
        screen.Step(.016f);
        // Jars returns an array, so this is a snapshot and not a query that would run again after
        // the change.
        var middle = Jars();
        Assert.Equal(498, middle[0], tolerance: 2);
        // A new list with the same wares must not send the shelf back to its start.
        shop.Wares = [.. shop.Wares];
        Assert.Equal(middle, Jars());

        int[] Jars() => [.. World.FindAll<Text>().OrderBy(text => text.Owner.WorldPosition.X)
            .Where(text => Math.Abs(Vector3.Transform(text.Owner.WorldPosition, screen["Shop"].WorldToLocal).X) < 250)
            .Select(text => int.Parse(text.Value["ware ".Length..]))];
    }

    [Fact]
    public void AWindowThatGrowsShowsMore()
    {
        Show();
        screen["Shop"].Get<Rectangle>()!.Height = 800;
        screen.Step(.016f);

        // 800 / 100 gives eight rows, where 500 gave five.
        Assert.Equal(Enumerable.Range(0, 8), Seen());
    }

    /// <summary>
    /// Keeping the relative position would not do: at .5 the first item is 492 with a height of
    /// 500, but would be 484 with 800. The distance scrolled has to stay instead.
    /// </summary>
    [Theory]
    [InlineData(0)]
    [InlineData(.5f)]
    public void AGridStaysWhereItIsWhileItsWindowChanges(float part)
    {
        Show("""<CorvelScrollList Direction="Grid"><Config width="90" height="90" spaceX="10" spaceY="10" columns="4" /></CorvelScrollList>""");
        ScrollTo(part);
        var first = Seen().Min();
        foreach (var height in (float[])[800, 500, 300, 500])
        {
            screen["Shop"].Get<Rectangle>()!.Height = height;
            screen.Step(.016f);
            Assert.Equal(first, Seen().Min());
        }
    }

    [Fact]
    public void HeavyRowsAreFilledOverSeveralFrames()
    {
        // With MultiframeBinding the rows exist at once but their texts are empty. After three
        // frames the visible ones must be filled.
        Show(repeater: """MultiframeBinding="true" """);
        Assert.All(screen.TextsOf("Name"), Assert.Empty);

        screen.Step(.016f, frames: 3);

        Assert.Equal([0, 1, 2, 3, 4], Seen());
    }

    [Fact]
    public void AListAtRestAllocatesNothing()
    {
        Show();
        // The first frames may still allocate while the list settles, so they are left out of the
        // measurement.
        screen.Step(.016f, frames: 10);

        var before = GC.GetAllocatedBytesForCurrentThread();
        screen.Step(.016f, frames: 100);

        // The counter covers this thread, on which the frames are stepped. A single small object
        // in a hundred frames is enough to fail.
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }

    [Fact]
    public void RowsOnTheirWayHaveDarkPaperInTheirPlaces()
    {
        // Null stands for wares that have not arrived; it replaces the thousand set by the field
        // before the screen is shown.
        shop.Wares = null!;
        screen.Show("""
            <Object name="Shop" size="500 500"><DataContext AssociatedViewModelType="ShopWindow" />
              <LoadingRowsBinding AssociatedMember="Wares" AllowNullValues="true" row="Row" paper="Paper" places="Places" apology="Busy" />
              <Object name="Places" anchor="stretch"><GridLayout columns="1" spacing="0 10" /></Object>
              <Object name="Row" size="400 90" /><Object name="Paper" active="false" /><Object name="Busy" active="false" />
            </Object>
            """, shop);
        // Times add up from call to call, so the order matters. Nothing shows at .2 seconds,
        // papers are there at .4 and the apology at 5.1. Five papers fill the window: 500 / (90 +
        // 10).
        Assert.Equal((0, false), At(.2f));
        Assert.Equal((5, false), At(.2f));
        Assert.Equal((5, true), At(4.7f));

        shop.Wares = Wares(3);
        // The papers go gradually after the wares arrive: four are still visible after .3 seconds
        // and none after .8. The apology is gone by the first check.
        Assert.Equal((4, false), At(.3f));
        Assert.Equal((0, false), At(.5f));

        (int Papers, bool IsSorry) At(float seconds)
        {
            // The time is split into 20 frames so that fades and delays advance in small steps. A
            // paper counts while its alpha is above zero.
            screen.Step(seconds / 20, frames: 20);
            return (World.FindAll<CanvasGroup>().Count(paper => paper.Owner.Name == "Paper" && paper.Alpha > 0), World.FindObject("Busy") is not null);
        }
    }
}
