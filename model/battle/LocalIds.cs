namespace Corvel.Model.Battle.Common;

using System.Runtime.CompilerServices;

/// <summary>
/// Names for what lives only within one battle. They differ between device and service, so no rule may sort by them or
/// depend on their value. They come from a generator of their own, because the system's is too slow for every new gem.
/// </summary>
public static class LocalIds
{
    const int GuidLength = 36;

    [ThreadStatic]
    static Generator? _generator;

    [ThreadStatic]
    static long _lastNumber;

    /// <summary>Makes the following ids of this thread repeatable, so that two recordings of one battle can be compared.</summary>
    public static void Restart(ulong seed) => _generator = new Generator(seed, ~seed);

    public static Guid NewGuid() => (_generator ??= Generator.CreateByChance()).Next();

    /// <summary>For what never leaves this thread.</summary>
    public static long NewNumber() => ++_lastNumber;

    /// <summary>The owner's name, a hyphen and a new id.</summary>
    public static string New(string owner)
    {
        return string.Create(owner.Length + 1 + GuidLength, (owner, NewGuid()), static (text, parts) =>
        {
            var (owner, guid) = parts;
            owner.CopyTo(text);
            text[owner.Length] = '-';
            guid.TryFormat(text[(owner.Length + 1)..], out _);
        });
    }

    sealed class Generator(ulong a, ulong b)
    {
        public static Generator CreateByChance()
        {
            var bytes = Guid.NewGuid().ToByteArray();
            return new Generator(BitConverter.ToUInt64(bytes, 0), BitConverter.ToUInt64(bytes, 8));
        }

        /// <summary>Random bits, but for those that mark a random id: the version 4 and the variant 2.</summary>
        public Guid Next()
        {
            var first = (Step() & ~(0xFUL << 60)) | (4UL << 60);
            var second = (Step() & ~0xC0UL) | 0x80UL;
            return Unsafe.BitCast<UInt128, Guid>(new UInt128(second, first));
        }

        ulong Step()
        {
            var (x, y) = (a, b);
            x ^= x << 23;
            a = y;
            b = x ^ y ^ (x >> 17) ^ (y >> 26);
            return unchecked(b + y);
        }
    }
}
