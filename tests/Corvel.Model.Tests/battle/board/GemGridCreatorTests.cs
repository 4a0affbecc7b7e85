/*
 * Checks how gem boards are dealt, shuffled and refilled. Boards.Parse and Boards.Show turn boards
 * into text and back, one word for each row, so results can be compared as strings. CountingRandom
 * supplies seeded numbers and counts the draws, which pins down both the outcome and the amount of
 * randomness spent on it.
 */
namespace Corvel.Tests.Battle.Board;

public class GemGridCreatorTests
{
    [Fact]
    public void A_seed_gives_the_same_board_everywhere()
    {
        // The 5 by 7 board costs 35 draws, one for each cell. An extra draw would shift the random
        // sequence for whatever uses the same source afterwards.
        var random = new CountingRandom(1700000038000);
        var grid = new GemGridCreator().CreateGrid(random, 5, 7, null);

        Assert.Equal("DDRBGRB DDLLDLL GGDGLRG DDBRGGL RDDRGGD", Boards.Show(grid));
        Assert.Equal(17, new AllowedPermutationsResolver(grid, onlyFirst: false, null).AllowedPermutations.Count);
        Assert.Equal(35, random.Draws);
    }

    [Fact]
    public void A_shuffle_moves_the_same_gems_and_leaves_a_swap_but_no_match()
    {
        // No gem here can be swapped into a line of three, which the assertion below confirms
        // before the shuffle.
        var grid = Boards.Parse("RGBLD GBLDR BLDRG LDRGB DRGBL");
        var before = Ids(grid);
        Assert.False(AllowedPermutationsResolver.HasAllowedPermutation(grid));

        var moves = GemGridCreator.Shuffle(grid, new CountingRandom(7), null);

        var matches = new List<MatchMetadata>();
        LineMatchCollector.CollectMatches(grid, matches);
        Assert.Empty(matches);
        Assert.True(AllowedPermutationsResolver.HasAllowedPermutation(grid));
        // Comparing sorted ids shows that the gems themselves were moved, with none lost, doubled
        // or replaced by another of its colour.
        Assert.Equal(before.Order(), Ids(grid).Order());
        // From refers to the board before the shuffle and To to the board after it; the ids were
        // stored row by row, hence row * 5 + column.
        Assert.All(moves, move => Assert.Equal(before[move.From.Row * 5 + move.From.Column], grid.GetTileAt(move.To).LocalId));
        Assert.Equal(25, moves.Count);
    }

    [Fact]
    public void A_board_that_cannot_be_shuffled_stays_as_it_was()
    {
        // Nine gems of one colour form lines in any order, so no shuffle can succeed.
        var grid = Boards.Parse("RRR RRR RRR");

        Assert.Throws<GemGridException>(() => GemGridCreator.Shuffle(grid, new CountingRandom(7), null));
        Assert.Equal("RRR RRR RRR", Boards.Show(grid));
    }

    [Fact]
    public void Designed_colours_fall_first_and_cost_no_draw()
    {
        var grid = Boards.Parse("RG BL DR");
        // Raw colours are read row by row: 3, 0 is L, R and 4, 1 is D, G. Column 0 therefore
        // supplies L and then D, and the third empty cell of that column has to be drawn at
        // random.
        var buffer = new GemGridBuffer(2, 2, Gem.FromRawColors([3, 0, 4, 1], null));
        var random = new CountingRandom(7);

        var spawned = new GemGridCreator(buffer).FillEmptyTiles(grid, [new(0, 0), new(1, 0), new(2, 0)], random);

        Assert.Equal([FactionColor.L, FactionColor.D], spawned.Values.Take(2).Select(gem => gem.Faction));
        Assert.Equal(1, random.Draws);
    }

    static string?[] Ids(GridModel<Gem> grid) => [.. grid.Tiles.ToArray().Select(gem => gem.LocalId)];
}
