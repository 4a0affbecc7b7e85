namespace Corvel.Model.Battle.Common;

/// <summary>
/// Names for what lives only within one battle. They differ between device and service, so no rule may sort by them or
/// depend on their value. They come from a generator of their own, because the system's is too slow for every new gem.
/// </summary>
public static class LocalIds
{
    const string Digits = "0123456789abcdef";
    const int GuidLength = 36;

    [ThreadStatic]
    static ulong stateA;

    [ThreadStatic]
    static ulong stateB;

    /// <summary>Makes the following ids of this thread repeatable, so that two recordings of one battle can be compared.</summary>
    public static void Restart(ulong seed)
    {
        stateA = seed;
        stateB = ~seed;
    }

    public static Guid NewGuid()
    {
        Draw(out var high, out var low);
        return new Guid(
            (uint)(high >> 32), (ushort)(high >> 16), (ushort)high,
            (byte)(low >> 56), (byte)(low >> 48), (byte)(low >> 40), (byte)(low >> 32),
            (byte)(low >> 24), (byte)(low >> 16), (byte)(low >> 8), (byte)low);
    }

    /// <summary>The owner's name, a hyphen and a new id.</summary>
    public static string New(string owner)
    {
        Draw(out var high, out var low);
        return string.Create(owner.Length + 1 + GuidLength, (owner, high, low), static (text, source) =>
        {
            source.owner.CopyTo(text);
            text[source.owner.Length] = '-';
            WriteGuid(text[(source.owner.Length + 1)..], source.high, source.low);
        });
    }

    static void WriteGuid(Span<char> text, ulong high, ulong low)
    {
        var position = GuidLength - 1;
        for (var digit = 0; digit < 32; digit++)
        {
            if (position is 23 or 18 or 13 or 8)
                text[position--] = '-';
            ref var source = ref digit < 16 ? ref low : ref high;
            text[position--] = Digits[(int)(source & 15)];
            source >>= 4;
        }
    }

    /// <summary>A random id of version 4.</summary>
    static void Draw(out ulong high, out ulong low)
    {
        if ((stateA | stateB) == 0)
        {
            var bytes = Guid.NewGuid().ToByteArray();
            stateA = BitConverter.ToUInt64(bytes, 0);
            stateB = BitConverter.ToUInt64(bytes, 8);
        }
        high = (Step() & ~0xF000UL) | 0x4000;
        low = (Step() & ~(3UL << 62)) | (2UL << 62);
    }

    static ulong Step()
    {
        var a = stateA;
        var b = stateB;
        stateA = b;
        a ^= a << 23;
        stateB = a ^ b ^ (a >> 17) ^ (b >> 26);
        return unchecked(stateB + b);
    }
}
