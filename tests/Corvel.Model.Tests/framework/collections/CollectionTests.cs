/*
 * Pins down exact results of small framework helpers: seeded shuffling, an insertion-ordered set,
 * grid coordinates and fixed-point powers.
 */
namespace Corvel.Model.Tests.Framework;

public sealed class CollectionTests
{
    [Fact]
    public void AShuffleFollowsTheSeed() =>
        Assert.Equal([6, 9, 5, 4, 7, 0, 2, 1, 8, 3], Enumerable.Range(0, 10).ToList().Shuffle(new RandomModel(42)));

    [Fact]
    public void AnOrderedSetKeepsItsOrderAfterRemovals()
    {
        var set = new OrderedSet<int> { 1, 2, 3 };
        set.Remove(1);
        set.Add(4);
        // 2 is already present and keeps its place, while the removed 1 is added again at the end.
        set.Add(2);
        set.Add(1);
        Assert.Equal([2, 3, 4, 1], set);
    }

    [Fact]
    public void CoordinatesAreReadAsColumnThenRow()
    {
        // The pair 1, 2 is column 1, row 2 and becomes index (2, 1). The second argument counts
        // pairs before duplicates are merged: three pairs go in, two indices come out.
        Assert.Equal([new(2, 1), new(4, 3)], GridIndex.HashSetFromXYCoordsArray([1, 2, 3, 4, 1, 2], 3));
        var tooMany = Assert.Throws<ArgumentException>(() => GridIndex.HashSetFromXYCoordsArray([1, 2, 3, 4, 1, 2], 2));
        Assert.Equal("List with size 6 is different than expected 4", tooMany.Message);
    }

    [Fact]
    public void LevelFactorsStartToCountOnLevelTwo()
    {
        Assert.Equal(1, FixedPointExtensions.Pow(1.1, 1));
        // Level 5 means four factors. In raw units of 1/65536, 1.1 is 72089, and cutting each
        // product down gives 79297, 87225 and then 95946.
        Assert.Equal(95946, FixedPointExtensions.Pow(1.1, 5).Value);
    }
}
