namespace Orlend.Sdk.Math;

using Newtonsoft.Json;

/// <summary>
/// The seeded generator behind every rule that leaves something to chance. Device and service draw the same numbers
/// from the same state, so neither the step nor the output function may change: saved games rely on them.
/// </summary>
public sealed class RandomModel : IRandomModel
{
    const ulong Multiplier = 0x5851F42D4C957F2D;
    const ulong Increment = 0x14057B7EF767814F;
    const ulong InitialState = 0x4D595DF4D0F33173;

    ulong _state;

    public RandomModel() => _state = unchecked(InitialState * Multiplier + Increment);

    public RandomModel(long seed)
    {
        _state = unchecked(((ulong)seed + Increment) * Multiplier + Increment);
        Seed = seed;
    }

    [JsonProperty]
    public long State
    {
        get => unchecked((long)_state);
        set => _state = unchecked((ulong)value);
    }

    [JsonProperty]
    public long Seed { get; private set; }

    public int Next(int maxExclusive)
    {
        if (maxExclusive <= 0) throw new ArgumentException("Positive non-zero integer expected", nameof(maxExclusive));
        return (int)(Step() & int.MaxValue) % maxExclusive;
    }

    public int Next(int minInclusive, int maxExclusive)
    {
        if (minInclusive >= maxExclusive)
            throw new ArgumentException("maxExclusive must be larger than minInclusive", nameof(maxExclusive));
        return unchecked(minInclusive + Next(maxExclusive - minInclusive));
    }

    public FixedPoint Next() => FixedPoint.CreateWithInternalValue(Step() & 0xFFFF);

    public T GetRandomElement<T>(T[] array) => array[Next(array.Length)];

    public T GetRandomElement<T>(IList<T> list, bool remove)
    {
        var index = Next(list.Count);
        var element = list[index];
        if (remove) list.RemoveAt(index);
        return element;
    }

    public int WeightedNext(IReadOnlyList<int> weights)
    {
        ArgumentNullException.ThrowIfNull(weights);
        var total = 0;
        for (var i = 0; i < weights.Count; i++)
            total = unchecked(total + weights[i]);
        if (total == 0) throw new ArgumentException("Total weights must exceed 0", nameof(weights));

        var rest = Next(total);
        var index = 0;
        while (rest >= weights[index])
            rest -= weights[index++];
        return index;
    }

    uint Step()
    {
        var old = _state;
        _state = unchecked(old * Multiplier + Increment);

        // Unlike the published generator of this family the mixed value keeps all its 37 bits before it is rotated.
        var rotation = (int)(old >> 59);
        var mixed = (old >> 45) ^ (old >> 27);
        return unchecked((uint)((mixed >> rotation) | (mixed << (32 - rotation))));
    }
}
