/*
 * Passes each request on to a RandomModel with the same seed, so the results are those of the
 * game's generator, and adds one to Draws before it does.
 */
namespace Corvel.Tests;

/// <summary>The game's generator, with a count of how often it was asked.</summary>
sealed class CountingRandom(long seed) : IRandomModel
{
    readonly RandomModel random = new(seed);

    /// <summary>
    /// One call counts once, however many numbers the generator uses up for it; reading State or
    /// Seed counts nothing.
    /// </summary>
    public int Draws { get; private set; }

    public long State => random.State;

    public long Seed => random.Seed;

    public int Next(int maxExclusive)
    {
        Draws++;
        return random.Next(maxExclusive);
    }

    public FixedPoint Next()
    {
        Draws++;
        return random.Next();
    }

    public T GetRandomElement<T>(T[] array)
    {
        Draws++;
        return random.GetRandomElement(array);
    }

    public T GetRandomElement<T>(IList<T> list, bool remove)
    {
        Draws++;
        return random.GetRandomElement(list, remove);
    }

    public int WeightedNext(IReadOnlyList<int> weights)
    {
        Draws++;
        return random.WeightedNext(weights);
    }
}
