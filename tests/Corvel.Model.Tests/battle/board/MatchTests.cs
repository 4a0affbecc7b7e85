/*
 * Checks how lines of gems are found, joined and extended, and which swaps are allowed.
 * LineMatchCollector fills a list with straight lines, OverlappingMatchProcessor joins crossing
 * ones within that list, and further processors add gems that go along without being in a line.
 * The order matters, since each step works on the list that the previous one left. Swap detection
 * is tested on fixed boards and against a slow search by trial.
 */
namespace Corvel.Tests.Battle.Board;

public class MatchTests
{
    /// <summary>
    /// Lines join only if they share a cell, so two L rows that merely touch stay apart. A joined
    /// match lists a shared cell once: the top row comes first, then what each column adds. It also
    /// comes after the lines that were not joined, which is why G precedes R in the fourth case.
    /// </summary>
    [Theory]
    [InlineData("no line of three", "RRGG GGRR RRGG", "")]
    [InlineData("six in a row are one match", "RRRRRR", "Horizontal R (0,0)(0,1)(0,2)(0,3)(0,4)(0,5)")]
    [InlineData("rows of one colour do not cross", "LLL LLL RGB",
        "Horizontal L (0,0)(0,1)(0,2); Horizontal L (1,0)(1,1)(1,2)")]
    [InlineData("an L, and a line beside it", "RRRGGGB RGRDLBG RBRLDGL GLBGRDB LDGBLRD",
        "Horizontal G (0,3)(0,4)(0,5); Overlapping R (0,0)(0,1)(0,2)(1,0)(2,0)(1,2)(2,2)")]
    [InlineData("two crossings of different colours", "RRRGGG RBLGLB RLBGBL",
        "Overlapping R (0,0)(0,1)(0,2)(1,0)(2,0); Overlapping G (0,3)(0,4)(0,5)(1,3)(2,3)")]
    public void Lines_match_and_crossing_lines_of_one_colour_join(string why, string board, string expected)
    {
        var matches = new List<MatchMetadata>();
        LineMatchCollector.CollectMatches(Boards.Parse(board), matches);
        OverlappingMatchProcessor.MergeOverlappingMatches(matches);

        // The case name stands on both sides so that a failure message tells which board went
        // wrong.
        Assert.Equal($"{why}: {expected}", $"{why}: {string.Join("; ", matches.Select(Boards.Show))}");
    }

    /// <summary>
    /// The order is by starting cell, row by row, with the horizontal line first where two begin in
    /// the same cell, as at (0,0).
    /// </summary>
    [Fact]
    public void A_block_of_nine_lists_its_lines_by_where_they_begin()
    {
        var matches = new List<MatchMetadata>();
        LineMatchCollector.CollectMatches(Boards.Parse("RRR RRR RRR"), matches);

        Assert.Equal(
            ["Horizontal (0,0)", "Vertical (0,0)", "Vertical (0,1)", "Vertical (0,2)", "Horizontal (1,0)", "Horizontal (2,0)"],
            matches.Select(match => $"{match.MatchType} {match.VerticalStartPoint}"));
    }

    [Fact]
    public void A_joined_match_knows_its_outline()
    {
        var matches = new List<MatchMetadata>();
        // The row (2,1) to (2,3) and the column (0,3) to (2,3) share one corner, so the match has
        // 3 + 3 - 1 = 5 gems although its longest line is 3.
        LineMatchCollector.CollectMatches(Boards.Parse("GBLR BLGR LRRR"), matches);
        OverlappingMatchProcessor.MergeOverlappingMatches(matches);

        var match = Assert.Single(matches);
        Assert.Equal(new GridIndex(0, 3), match.VerticalStartPoint);
        Assert.Equal(new GridIndex(2, 1), match.HorizontalStartPoint);
        // The end point is the topmost gem of the last column, not the end of the horizontal line
        // at (2,3).
        Assert.Equal(new GridIndex(0, 3), match.HorizontalEndPoint);
        Assert.Equal((3, 3, 5), (match.VerticalSize, match.MaxGemsInLine, match.MatchSize));
        Assert.Equal((3, new GridIndex(0, 3)), (match.GetGemsInColumnIndex(3), match.GetTopLeftIndexInColumn(3)));
    }

    /// <summary>
    /// What counts is the longest line and not the size of the match. On the second board four G in
    /// a row and three in column 1 join into six gems, yet the G at (1,4) is left alone.
    /// </summary>
    [Theory]
    [InlineData("GGGGG BGLBG RRLRR", "(1,1)(1,4)")]
    [InlineData("GGGGB BGLBG RGLRR", "")]
    public void A_line_of_five_takes_every_gem_of_its_colour_along(string board, string extra)
    {
        var grid = Boards.Parse(board);
        var matches = new List<MatchMetadata>();
        var extraMatches = new List<MatchMetadata>();
        LineMatchCollector.CollectMatches(grid, matches);
        OverlappingMatchProcessor.MergeOverlappingMatches(matches);
        ActivateAndMatchSameFactionGemsForMatch5sProcessor.ActivateAndCreateExtraMatches(grid, matches, extraMatches);

        Assert.Equal(extra, string.Concat(extraMatches.Select(match => match.HorizontalStartPoint)));
        // The taken gems are also marked as activated on the grid itself, not just listed as
        // matches.
        Assert.All(extraMatches, match => Assert.True(grid.GetTileAt(match.HorizontalStartPoint).IsActivated));
    }

    [Fact]
    public void An_activated_gem_goes_with_the_next_cascade()
    {
        var grid = Boards.Parse("RRRG BLBG");
        // The activated gem is a copy and has to be put back into its cell. The R at (0,0) already
        // belongs to a line and must not be listed again, whereas the L at (1,1) becomes a match
        // of its own.
        foreach (var cell in new[] { new GridIndex(0, 0), new GridIndex(1, 1) })
            grid.SetTileAt(grid.GetTileAt(cell).CopyAsActivated(), cell);
        var matches = new List<MatchMetadata>();
        LineMatchCollector.CollectMatches(grid, matches);
        ActivatedGemsMatchProcessor.AddActivatedGems(grid, matches);

        Assert.Equal(["Horizontal R (0,0)(0,1)(0,2)", "Individual L (1,1)"], matches.Select(Boards.Show));
    }

    [Fact]
    public void Islands_are_the_areas_of_one_colour()
    {
        // Only sides connect: the R at (2,2) touches the one at (1,1) by a corner and so forms an
        // island of one. Islands come in the order of their first cells, read row by row.
        var islands = new GridIslandCollector(Boards.Parse("RRG GRG GGR"), null).Islands;

        Assert.Equal([3, 2, 3, 1], islands.Select(island => island.Count));
    }

    [Fact]
    public void An_allowed_swap_lists_the_lines_it_makes_and_leaves_the_board_alone()
    {
        var grid = Boards.Parse("RGRR GRBB LLGL");
        var swaps = new AllowedPermutationsResolver(grid, onlyFirst: false, null).AllowedPermutations;

        Assert.Equal(["(0,0)-(0,1)", "(0,1)-(1,1)", "(2,2)-(2,3)"], swaps.Select(swap => swap.ToString()));
        Assert.Equal(["Horizontal R (0,0)(0,1)(0,2)(0,3)"], swaps[1].Matches.Select(Boards.Show));
        // Trying swaps must not leave any of them behind on the board that was passed in.
        Assert.Equal("RGRR GRBB LLGL", Boards.Show(grid));
    }

    [Fact]
    public void A_swap_is_allowed_exactly_when_a_line_goes_through_one_of_its_cells()
    {
        // A fixed seed makes the 300 boards the same in each run, so a failure can be repeated.
        var random = new CountingRandom(11);
        for (var round = 0; round < 300; round++)
        {
            // Three colours only, so that boards with matches and boards without any swap occur too.
            var colors = Enumerable.Range(0, 20).Select(_ => random.Next(round % 2 == 0 ? 3 : 5)).ToArray();
            var grid = new GridModel<Gem>(Gem.FromRawColors(colors, null), 4, 5);

            var allowed = new AllowedPermutationsResolver(grid, onlyFirst: false, null).AllowedPermutations;

            // The sequences are compared in order, so the resolver must also list its swaps row by
            // row, with the right neighbour before the lower one.
            Assert.Equal(SwapsByTrial(grid), allowed.Select(swap => swap.ToString()));
            Assert.Equal(allowed.Count > 0, AllowedPermutationsResolver.HasAllowedPermutation(grid));
            Assert.All(allowed, swap => Assert.NotEmpty(swap.Matches));
        }
    }

    /// <summary>
    /// Slow but simple reference: make each swap, collect the lines anew and see whether one was
    /// made through the swapped cells.
    /// </summary>
    static IEnumerable<string> SwapsByTrial(GridModel<Gem> grid)
    {
        for (var row = 0; row < grid.Rows; row++)
        {
            for (var column = 0; column < grid.Columns; column++)
            {
                // Looking only right and down meets each pair of neighbours once.
                foreach (var offset in new GridIndex[] { new(0, 1), new(1, 0) })
                {
                    var tile = new GridIndex(row, column);
                    if (!grid.IsIndexValid(tile + offset)) continue;
                    // Each trial swaps on a GridModel of its own, so that one trial does not
                    // influence the next.
                    var swapped = new GridModel<Gem>(grid);
                    swapped.SwapTiles(tile, tile + offset);
                    var matches = new List<MatchMetadata>();
                    LineMatchCollector.CollectMatches(swapped, matches);
                    // A line elsewhere may have been there before the swap, so only lines through
                    // one of the two swapped cells count.
                    if (matches.Any(match => match.MatchedGems.ContainsKey(tile) || match.MatchedGems.ContainsKey(tile + offset)))
                        yield return $"{tile}-{tile + offset}";
                }
            }
        }
    }
}
