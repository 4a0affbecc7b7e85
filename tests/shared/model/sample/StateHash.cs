namespace Corvel.Tests;

/// <summary>The hash of a row of numbers.</summary>
sealed class StateHash
{
    const ulong Prime = 1099511628211;

    public ulong Value { get; private set; } = 14695981039346656037;

    public void Add(long number)
    {
        for (var shift = 0; shift < 64; shift += 8)
            Value = unchecked((Value ^ (byte)(number >> shift)) * Prime);
    }
}
