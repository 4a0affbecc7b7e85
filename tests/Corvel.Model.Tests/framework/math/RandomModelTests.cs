/*
 * Pins the random generator to known sequences and checks that its state can be saved and
 * restored. Any change to seeding, to the state or to how a draw is reduced to a range shows up as
 * different numbers.
 */
namespace Corvel.Model.Tests.Framework;

public sealed class RandomModelTests
{
    [Theory]
    [InlineData(0, 0x1A08EE1184BA6D32, "74 65 6 48")]
    [InlineData(1, null, "87 46 84 47")]
    [InlineData(42, unchecked((long)0x977AFD8015414A94), "46 61 63 19")]
    public void ASeedAlwaysGivesTheSameNumbers(long seed, long? state, string draws)
    {
        var random = new RandomModel(seed);
        // A null state in the data means that only the draws are compared.
        if (state != null) Assert.Equal(state, random.State);
        Assert.Equal(draws, string.Join(' ', Enumerable.Range(0, 4).Select(_ => random.Next(100))));
    }

    [Fact]
    public void ANegativeSeedWorksToo()
    {
        var random = new RandomModel(-1);
        Assert.Equal(-4488125220038316539, random.State);
        Assert.Equal([878, 314, 982, 120, 211, 289], Enumerable.Range(0, 6).Select(_ => random.Next(1000)));
    }

    [Fact]
    public void RestoringTheStateContinuesTheSequence()
    {
        var first = new RandomModel();
        // One draw moves the state off its starting point, so the copy is taken in mid-sequence.
        first.Next(100);
        var second = new RandomModel { State = first.State };
        Assert.Equal(first.Next(), second.Next());
    }

    [Fact]
    public void EntriesWithoutWeightAreNeverDrawn()
    {
        var random = new RandomModel(7);
        // Results are indexes into the weights, so only 1 and 3 may occur; the fixed seed makes
        // the 200 draws repeatable.
        var drawn = Enumerable.Range(0, 200).Select(_ => random.WeightedNext([0, 5, 0, 5])).Distinct().Order();
        Assert.Equal([1, 3], drawn);
        Assert.Throws<ArgumentException>(() => random.WeightedNext([0, 0]));
    }

    [Fact]
    public void ARefusedDrawLeavesTheSequenceAlone()
    {
        var random = new RandomModel(7);
        var before = random.State;
        // A limit of 0 and the range 3 to 3 hold no number. The check must come before the state
        // advances, or a refused call would shift the later draws.
        Assert.Throws<ArgumentException>(() => random.Next(0));
        Assert.Throws<ArgumentException>(() => random.Next(3, 3));
        Assert.Equal(before, random.State);
    }
}
