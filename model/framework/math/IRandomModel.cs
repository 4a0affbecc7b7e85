namespace Orlend.Sdk.Math;

/// <summary>The source of chance in all rules; every draw advances it by exactly one step.</summary>
public interface IRandomModel
{
    long State { get; }

    long Seed { get; }

    /// <summary>A whole number from 0 up to, but not including, <paramref name="maxExclusive"/>.</summary>
    int Next(int maxExclusive);

    int Next(int minInclusive, int maxExclusive)
    {
        if (minInclusive >= maxExclusive)
            throw new ArgumentException("minInclusive must be smaller than maxExclusive", nameof(minInclusive));
        return minInclusive + Next(maxExclusive - minInclusive);
    }

    /// <summary>A fraction from 0 up to, but not including, 1.</summary>
    FixedPoint Next();

    T GetRandomElement<T>(T[] array);

    T GetRandomElement<T>(IList<T> list, bool remove);

    /// <summary>The index of an entry, drawn in proportion to the weights.</summary>
    int WeightedNext(IReadOnlyList<int> weights);
}
