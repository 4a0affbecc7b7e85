namespace Corvel.Model.Battle.Common;

using System.Runtime.InteropServices;

/// <summary>
/// Names for what lives only within one battle. They differ between device and service, so no rule may sort by them or
/// depend on their value. They come from a generator of their own, because the system's is too slow for every new gem.
/// </summary>
public static class LocalIds
{
    const int GuidLength = 36;

    [ThreadStatic]
    static Generator? generator;

    /// <summary>Makes the following ids of this thread repeatable, so that two recordings of one battle can be compared.</summary>
    public static void Restart(ulong seed) => generator = new Generator(seed, ~seed);

    public static Guid NewGuid() => (generator ??= Generator.CreateByChance()).Next();

    /// <summary>The owner's name, a hyphen and a new id.</summary>
    public static string New(string owner)
    {
        var length = owner.Length + 1 + GuidLength;
        var text = length <= 128 ? stackalloc char[length] : new char[length];
        owner.CopyTo(text);
        text[owner.Length] = '-';
        NewGuid().TryFormat(text[(owner.Length + 1)..], out _);
        return new string(text);
    }

    sealed class Generator(ulong a, ulong b)
    {
        // Where a random id tells that it is one, in the order in which a Guid reads its bytes.
        const int VersionByte = 7;
        const int VariantByte = 8;

        public static Generator CreateByChance()
        {
            var bytes = Guid.NewGuid().ToByteArray();
            return new Generator(BitConverter.ToUInt64(bytes, 0), BitConverter.ToUInt64(bytes, 8));
        }

        public Guid Next()
        {
            Span<ulong> bits = [Step(), Step()];
            var bytes = MemoryMarshal.AsBytes(bits);
            bytes[VersionByte] = (byte)((bytes[VersionByte] & 0x0F) | 0x40);
            bytes[VariantByte] = (byte)((bytes[VariantByte] & 0x3F) | 0x80);
            return new Guid(bytes);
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
