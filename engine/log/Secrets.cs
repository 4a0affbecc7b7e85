namespace Corvel.Engine;

using System.Collections.Immutable;

/// <summary>Values that let others act for the player: neither the log nor anything else that leaves the game shows them.</summary>
public static class Secrets
{
    /// <summary>Shorter values stand in ordinary texts, too.</summary>
    const int ShortestLength = 8;

    /// <summary>Each new connection brings some; those of long ago are worth nothing any more.</summary>
    const int MostRemembered = 256;

    static ImmutableList<string> values = [];

    public static void Add(string value)
    {
        if (value.Length < ShortestLength) return;
        ImmutableInterlocked.Update(ref values, static (known, value) =>
        {
            known = known.Remove(value).Add(value);
            return known.Count > MostRemembered ? known.RemoveAt(0) : known;
        }, value);
    }

    /// <summary>In every form in which bytes are written as text.</summary>
    public static void Add(ReadOnlySpan<byte> value)
    {
        Add(Convert.ToBase64String(value));
        Add(Convert.ToHexString(value));
    }

    /// <summary>The text with dots in place of every secret.</summary>
    public static string Hide(string text)
    {
        // The longest first: one may lie within another.
        foreach (var value in values.OrderByDescending(value => value.Length)) text = text.Replace(value, "...", StringComparison.OrdinalIgnoreCase);
        return text;
    }
}
