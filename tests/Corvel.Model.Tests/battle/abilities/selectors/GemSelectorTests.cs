/*
 * Tests the selectors that pick gems: around a chosen gem, at fixed coordinates, below an enemy,
 * at random, by line and by colour. Each draw yields a list of cells, written as (row,column), and
 * cells of one draw stand together while a space separates draws. The board has five rows of
 * seven, from which the expected cells and random number counts follow.
 */
namespace Corvel.Model.Tests.Battle;

using static Battlefield;

public sealed class GemSelectorTests
{
    readonly Battlefield field = new();

    /// <summary>
    /// The picked gem comes first, then its neighbours above and below, then those to the left and
    /// right. Neighbours beyond the edge are left out, so the corner (0,0) has two.
    /// </summary>
    [Theory]
    [InlineData(TargetSelectorId.ManuallySelectedGem, 2, 3, "(2,3)")]
    [InlineData(TargetSelectorId.ManuallySelectedGemAndAdjacent, 2, 3, "(2,3)(1,3)(3,3)(2,2)(2,4)")]
    [InlineData(TargetSelectorId.ManuallySelectedGemAndAdjacent, 0, 0, "(0,0)(1,0)(0,1)")]
    [InlineData(TargetSelectorId.ManuallySelectedGemAndAdjacentInRow, 2, 3, "(2,3)(2,2)(2,4)")]
    [InlineData(TargetSelectorId.ManuallySelectedGemAndAdjacentInColumn, 2, 3, "(2,3)(1,3)(3,3)")]
    [InlineData(TargetSelectorId.ManuallySelectedGemAndSameRow, 4, 6, "(4,6)(4,0)(4,1)(4,2)(4,3)(4,4)(4,5)")]
    [InlineData(TargetSelectorId.ManuallySelectedGemAndSameColumn, 1, 1, "(1,1)(0,1)(2,1)(3,1)(4,1)")]
    [InlineData(TargetSelectorId.PreviousEffectTargetedGem, 2, 3, "(2,3)")]
    public void GemsAreChosenAroundThePickedOne(TargetSelectorId id, int row, int column, string expected) =>
        Assert.Equal(expected, field.DrawGems(field.Team[0], Group(id), Pick(row, column)));

    /// <summary>
    /// Coordinates in content name the column first: [3, 1] is the cell (1,3). A cell named twice
    /// is targeted once, and Range 1 takes in the diagonal neighbour too.
    /// </summary>
    [Theory]
    [InlineData(TargetSelectorId.GemsAtCoords, 2, "{ Coordinates: [[3, 1], [3, 1]] }", "(1,3)")]
    [InlineData(TargetSelectorId.GemsAtColumns, 2, "{ Coordinates: [[6, 0]] }",
        "(0,6)(1,6)(2,6)(3,6)(4,6)(0,0)(1,0)(2,0)(3,0)(4,0)")]
    [InlineData(TargetSelectorId.GemsAtRows, 1, "{ Coordinates: [[2]] }", "(2,0)(2,1)(2,2)(2,3)(2,4)(2,5)(2,6)")]
    [InlineData(TargetSelectorId.GemsAtCoordsAndNeighbours, 1, "{ Coordinates: [[0, 0]], Range: 1 }", "(0,0)(0,1)(1,0)(1,1)")]
    public void ContentNamesFixedGems(TargetSelectorId id, int count, string arguments, string expected) =>
        Assert.Equal(expected, field.DrawGems(field.Team[0], Group(id, count, arguments)));

    /// <summary>
    /// The columns end at 6, so 7 is off the board, and [3] lacks its row. Any exception type will
    /// do, since the test asks just for a refusal.
    /// </summary>
    [Theory]
    [InlineData(TargetSelectorId.GemsAtCoords, 2, "{ Coordinates: [[3, 1], [3]] }")]
    [InlineData(TargetSelectorId.GemsAtCoords, 1, "{ Coordinates: [[7, 0]] }")]
    [InlineData(TargetSelectorId.GemsAtColumns, 1, "{ Coordinates: [[7]] }")]
    [InlineData(TargetSelectorId.GemsAtRows, 1, "{ Coordinates: [[-1]] }")]
    [InlineData(TargetSelectorId.GemsAtRows, 1, "{}")]
    [InlineData(TargetSelectorId.RandomGemAndNeighbours, 1, "{ Range: 0 }")]
    public void GemsThatTheBoardDoesNotHaveAreRefused(TargetSelectorId id, int count, string arguments) =>
        Assert.ThrowsAny<Exception>(() => field.DrawGems(field.Team[0], Group(id, count, arguments)));

    /// <summary>
    /// Two enemy columns lie over each gem column: columns 10 to 13 cover gem columns 5 and 6. With
    /// two columns equally central, the outer one wins, 5 out of 4 and 5, and 1 out of 1 and 2.
    /// Each column contributes its cells in rows 0 and 4.
    /// </summary>
    [Theory]
    [InlineData(10, 4, "All", 7, "(0,5)(4,5)(0,6)(4,6)")]
    [InlineData(4, 6, "Center", 2, "(0,3)(4,3)(0,2)(4,2)")]
    [InlineData(8, 4, "Center", 1, "(0,5)(4,5)")]
    [InlineData(2, 4, "Center", 1, "(0,1)(4,1)")]
    [InlineData(3, 1, "Random", 2, "(0,1)(4,1)")]
    public void EnemiesAimAtTheColumnsBelowThem(int column, int width, string selection, int count, string expected)
    {
        var group = Group(
            TargetSelectorId.GemsAtColumnsUnderEnemy, count, $"{{ Rows: [0, 4], SelectionType: '{selection}' }}");
        Assert.Equal(expected, field.DrawGems(Fighters.Enemy(column: column, width: width), group));
        Assert.Equal(selection == "Random" ? 1 : 0, field.Random.Draws);
    }

    [Fact]
    public void RandomGemsComeFromABoardThatStaysShuffled()
    {
        var selector = field.GemsOf(field.Team[0], Group(TargetSelectorId.RandomGem, 3));
        // A second generator with the same seed repeats the selector's numbers, provided that
        // field.Random has not been used yet. The list must also start row by row, as the
        // selector's does.
        var random = new CountingRandom(field.Random.Seed);
        List<GridIndex> board = [.. Enumerable.Range(0, 35).Select(cell => new GridIndex(cell / 7, cell % 7))];

        Assert.Equal([board.Shuffle(random)[..3]], field.Draw(selector));
        Assert.Equal([board.Shuffle(random)[..3]], field.Draw(selector));
        // Shuffling 35 cells takes 34 numbers, however few are drawn, and each of the two draws
        // shuffles once.
        Assert.Equal(2 * 34, field.Random.Draws);
    }

    [Fact]
    public void FurtherDrawsBringTheGemsThatTheFirstRuleHeldBack()
    {
        // Gem (0,3) is blue and now the one that meets the first rule, so the first draw brings it
        // alone although the count is 2. The second draw turns to the other blue gems and does not
        // repeat it.
        field.Gems.SetTileAt(field.Gems.GetTileAt(0, 3).CopyAsEmpowered(), 0, 3);
        var group = Group(
            TargetSelectorId.RandomGem, 2, rules: ["Gem.IsEmpowered", "Gem.Faction == FactionColor.B && !Gem.IsActivated"]);
        var draws = field.DrawGems(field.Team[0], group).Split(' ');
        Assert.Equal("(0,3)", draws[0]);
        Assert.True(draws[1] is "(0,6)" or "(3,2)");
    }

    [Fact]
    public void RandomNeighboursAreCountedOnce()
    {
        // With 35 centres the neighbourhoods overlap everywhere. Distinct and total counts both
        // being 35 means the whole board, without a duplicate.
        var cells = field.Draw(field.GemsOf(
            field.Team[0], Group(TargetSelectorId.RandomGemAndNeighbours, 35, "{ Range: 1 }"))).Single();
        Assert.Equal(35, cells.Distinct().Count());
        Assert.Equal(35, cells.Count);
    }

    /// <summary>Every line costs a shuffle, also one without a blue gem, and so does finding that none is left.</summary>
    [Theory]
    [InlineData(TargetSelectorId.RandomRowOfGems, "(0,3)(0,6) (3,2)", (5 + 1) * 4)]
    [InlineData(TargetSelectorId.RandomColumnOfGems, "(0,3) (0,6) (3,2)", (7 + 1) * 6)]
    public void LinesWithoutASuitableGemAreSkipped(TargetSelectorId id, string expected, int randomNumbers)
    {
        var lines = field.DrawGems(field.Team[0], Group(id, 9, rules: ["Gem.Faction == FactionColor.B"])).Split(' ');
        // Lines arrive in random order, so they are sorted before comparing. Five rows cost 4
        // numbers per shuffle and six shuffles, seven columns 6 numbers and eight shuffles.
        Assert.Equal(expected.Split(' '), lines.Order(StringComparer.Ordinal));
        Assert.Equal(randomNumbers, field.Random.Draws);
    }

    /// <summary>Blue gems lie at (0,3), (0,6) and (3,2).</summary>
    [Theory]
    [InlineData(1, 1, 1)]
    [InlineData(2, 2, 1)]
    [InlineData(9, 3, 1)]
    public void GemsOfThePickedColourJoinAtRandom(int count, int gems, int randomNumbers)
    {
        // The count includes the picked gem, and 9 is cut to the three blue ones there are.
        // Shuffling the other two takes 1 number, even when a count of 1 needs neither.
        var cells = field.Draw(
            field.GemsOf(field.Team[0], Group(TargetSelectorId.ManuallySelectedGemAndSameColor, count)), Pick(0, 3)).Single();
        Assert.Equal(new GridIndex(0, 3), cells[0]);
        Assert.Equal(gems, cells.Distinct().Count());
        Assert.All(cells, cell => Assert.Equal(FactionColor.B, field.Gems.GetTileAt(cell).Faction));
        Assert.Equal(randomNumbers, field.Random.Draws);
    }

    [Fact]
    public void RemovedGemsAreNoTargets()
    {
        // Once the picked gem is removed, its neighbours are not targeted either.
        // GetAllValidTargets needs no draw loop and lists the 35 - 1 gems left.
        field.Gems.SetTileAt(field.Gems.GetTileAt(2, 3).CopyAsRemoved(), 2, 3);
        var group = Group(TargetSelectorId.ManuallySelectedGemAndAdjacent);
        Assert.Equal("", field.DrawGems(field.Team[0], group, Pick(2, 3)));
        Assert.Equal(34, field.GemsOf(field.Team[0], group).GetAllValidTargets().Single().Count);
    }

    [Fact]
    public void WithoutAPreviousGemThereIsNothingToPointAt() => Assert.Throws<ArgumentException>(() => field.DrawGems(
        field.Team[0], Group(TargetSelectorId.PreviousEffectTargetedGem),
        field.Context(("PreviousGridEntityTarget", GridGem.InvalidGridGem))));

    /// <summary>
    /// The gem is read from the board at the moment of the call, so a test that changes a tile has
    /// to do so before it picks.
    /// </summary>
    IAbilityContext Pick(int row, int column) => field.Context(
        ("SelectedTargets", new ManualTargetSelection(new GridIndex(row, column))),
        ("PreviousGridEntityTarget", new GridGem(new GridIndex(row, column), field.Gems.GetTileAt(row, column))));
}
