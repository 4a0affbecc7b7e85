/*
 * Checks the gem grid as a battle drives it: swap two neighbours, ask DoNextCascade for the
 * matches, let DoPostCascadeTileShift close the gaps and refill, and repeat until the cascade is
 * default. FakeAbilitySystem stands in for the abilities, evaluating a listener expression for
 * matches and recording which gem owners are registered. Further tests cover designed boards,
 * refused swaps and designs, and the tally that turns matches into task events.
 */
namespace Corvel.Tests.Battle.Board;

public class GemGridTests
{
    [Fact]
    public void A_swap_cascades_alike_on_every_machine()
    {
        var random = new CountingRandom(1700000038000);
        var grid = new GemGrid(new GemGridCreator().CreateGrid(random, 5, 7, null), new GemGridCreator())
            .AttachDependencies(new FakeAbilitySystem());

        // The swap brings a D into (2,1) and so completes five D down column 1, from row 0 to row
        // 4.
        grid.SwapGems(new GridIndex(2, 1), new GridIndex(2, 2));
        var cascades = 0;
        // The pattern "is var" matches any value and merely names the result; the comparison with
        // default ends the loop. The shift has to come before the next question, because the next
        // cascade is sought on the refilled board.
        while (grid.DoNextCascade(cascades + 1, null) is var cascade && cascade != default)
        {
            grid.DoPostCascadeTileShift(random, cascade.AllMatchedGemIndices);
            cascades++;
        }

        Assert.Equal(3, cascades);
        Assert.Equal("GBRBGRB RGBGGRG DBDGBGR LDLBRGD BGRRDDR", Boards.Show(grid.Grid));
        // Dealing the 5 by 7 board takes 35 of these draws, which leaves 32 for the refills of the
        // three cascades.
        Assert.Equal(67, random.Draws);
    }

    [Fact]
    public void A_designed_board_is_refilled_with_its_own_colours()
    {
        // Numbers stand for colours, 0 to 4 being R, G, B, L and D, and the trailing comma is
        // tolerated. The second list holds the gems that fall in later.
        var design = new CustomGridData("Mission1", 3, 3, "0,0,1, 2,3,0, 3,2,4,", "4,3,2", 1);
        var random = new CountingRandom(1);
        var grid = new GemGrid(design).AttachDependencies(new FakeAbilitySystem());
        Assert.Equal("RRG BLR LBD", Boards.Show(grid.Grid));

        // This puts R into (0,2) and completes the top row. Once it is gone the two lower rows
        // move up, and 4,3,2 arrives below them as D, L, B without a random draw.
        grid.SwapGems(new GridIndex(0, 2), new GridIndex(1, 2));
        grid.DoPostCascadeTileShift(random, grid.DoNextCascade(1, null).AllMatchedGemIndices);

        Assert.Equal("BLG LBD DLB", Boards.Show(grid.Grid));
        Assert.Equal(0, random.Draws);
    }

    /// <summary>
    /// The first three designs begin like the playable one above and fail only at the end: a ninth
    /// colour is missing, 7 is no colour, and D is no number. The fourth is well formed, but none
    /// of its colours occurs three times, so no swap could make a line.
    /// </summary>
    [Theory]
    [InlineData("0,0,1,2,3,0,3,2", typeof(ArgumentException))]
    [InlineData("0,0,1,2,3,0,3,2,7", typeof(ArgumentException))]
    [InlineData("0,0,1,2,3,0,3,2,D", typeof(FormatException))]
    [InlineData("0,1,2,3,4,0,1,2,3", typeof(GemGridException))]
    public void A_design_that_cannot_be_played_is_refused(string colors, Type error) =>
        Assert.Throws(error, () => new GemGrid(new CustomGridData("Mission1", 3, 3, colors, null, 0)));

    /// <summary>
    /// Distance is counted in rows plus columns, so the diagonal step from (2,3) to (3,4) is 1 + 1
    /// = 2 and is refused. Each wrong index is reported under its own parameter name.
    /// </summary>
    [Theory]
    [InlineData(5, 3, 2, 3, typeof(IndexOutOfRangeException), "tileIndex is out of the bounds")]
    [InlineData(2, 3, 5, 3, typeof(IndexOutOfRangeException), "pairTileIndex is out of the bounds")]
    [InlineData(2, 3, 2, 3, typeof(ArgumentException), "Two equal indices provided (2,3)")]
    [InlineData(2, 3, 3, 4, typeof(GemGridException), "Distance 2 between tiles (2,3) and (3,4) is > 1")]
    public void Only_neighbours_swap(int row, int column, int pairRow, int pairColumn, Type error, string message)
    {
        var grid = CreateGrid("RGBLD GBLDR BLDRG LDRGB DRGBL");

        var thrown = Assert.Throws(error, () => grid.SwapGems(new GridIndex(row, column), new GridIndex(pairRow, pairColumn)));
        Assert.Equal(message, thrown.Message);
    }

    [Fact]
    public void Reactions_see_each_match_of_a_cascade()
    {
        // The expression packs three values into one number: 152 is colour 1 (G), size 5, cascade
        // 2. The line of five also takes the lone G at (1,1) and (1,4), each heard as a match of
        // size 1, hence 112 twice.
        var abilities = new FakeAbilitySystem { Listener = "MatchColor * 100 + MatchSize * 10 + CascadeNumber" };
        var grid = CreateGrid("GGGGG BGLBG RRLRR", abilities);

        grid.DoNextCascade(2, null);

        Assert.Equal([152L, 112L, 112L], abilities.Heard);
    }

    [Fact]
    public void The_owner_of_a_matched_gem_is_found_until_it_is_unregistered_once()
    {
        var abilities = new FakeAbilitySystem(SlotId.Reactive1);
        var grid = CreateGrid("RRR GBL BLG", abilities);
        Assert.True(grid.TryCreateAndRegisterGemAbilityOwner(new GridIndex(0, 1), "Bomb", out var bomb));
        var id = bomb.GemAbilityOwner!.LocalId;

        var cascade = grid.DoNextCascade(1, null);
        // The matched cells are passed twice on purpose, since a cell named again must not make
        // its owner be removed again.
        grid.DoPostCascadeTileShift(new CountingRandom(1), [.. cascade.AllMatchedGemIndices, .. cascade.AllMatchedGemIndices]);
        // The gem has left the board by now, but reactions may still need it, so the lookup
        // answers with the cell it was matched in until the owners are unregistered.
        Assert.Equal(new GridIndex(0, 1), grid.FindGemWithAbilityOwnerLocalId(id).GridIndex);

        grid.UnregisterRemovedGemAbilityOwners();
        Assert.Empty(abilities.Registered);
        Assert.Throws<InvalidOperationException>(() => grid.FindGemWithAbilityOwnerLocalId(id));
    }

    /// <summary>
    /// Reactive1 is accepted in the test above, while these two slots are refused, each with its
    /// own message.
    /// </summary>
    [Theory]
    [InlineData(SlotId.Basic, "Registering a Basic or Activatd ability for a GemAbilityOwner is not allowed Bomb")]
    [InlineData(SlotId.Reactive2, "Creating a GemAbilityOwner without a reactive ability is not allowed Bomb")]
    public void A_gem_whose_abilities_do_not_suit_it_leaves_no_trace(SlotId slot, string message)
    {
        var abilities = new FakeAbilitySystem(slot);
        var grid = CreateGrid("RGB GBL BLG", abilities);

        var error = Assert.Throws<InvalidOperationException>(
            () => grid.TryCreateAndRegisterGemAbilityOwner(new GridIndex(0, 1), "Bomb", out _));

        Assert.Equal(message, error.Message);
        // A refusal must come before anything is changed or be undone completely: no registered
        // owner, no mark on the tile and no entry among the special gems may remain.
        Assert.Empty(abilities.Registered);
        Assert.False(grid.Grid.GetTileAt(0, 1).IsAbilityOwner);
        Assert.Empty(grid.TotalSpecialGems);
    }

    [Fact]
    public void Matches_count_for_tasks_by_colour_and_size()
    {
        var tally = new MatchTally();
        // R collects 3 + 4 + 5 = 12 gems. The match of five counts under MatchSize_4 as well as
        // MatchSize_5, which makes 2 and 1, and matches of three give no size entry.
        foreach (var (color, size) in new[] { ("R", 3), ("G", 3), ("R", 4), ("R", 5) })
        {
            var matches = new List<MatchMetadata>();
            LineMatchCollector.CollectMatches(Boards.Parse(string.Concat(Enumerable.Repeat(color, size))), matches);
            tally.Add(matches[0]);
        }

        Assert.Equal(
            ["GemsMatchedOrActivated 12 MatchColor_R Story", "GemsMatchedOrActivated 3 MatchColor_G Story",
                "GemMatchesCreated 2 MatchSize_4 Story", "GemMatchesCreated 1 MatchSize_5 Story"],
            tally.ToEventEntries(GameplayMode.Story).Select(
                entry => $"{entry.GameEvent} {entry.Amount} {string.Join(' ', entry.Tags.Order())}"));
    }

    static GemGrid CreateGrid(string board, FakeAbilitySystem? abilities = null) =>
        new GemGrid(Boards.Parse(board), new GemGridCreator()).AttachDependencies(abilities ?? new FakeAbilitySystem());
}
