namespace Corvel.Engine;

/// <summary>The sheets that a picture is stacked from, back to front. The game lists its own once, before it draws.</summary>
public static class SortingLayers
{
    public const string Default = "Default";

    static string[] names = [Default, "UI", "Overlay"];

    public static IReadOnlyList<string> Names
    {
        get => names;
        set => names = value.Contains(Default) ? [.. value] : throw new ArgumentException($"One of the sorting layers must be called \"{Default}\".");
    }

    /// <summary>The place in the stack. An unknown name is drawn with the default layer.</summary>
    public static int RankOf(string name)
    {
        var rank = Array.IndexOf(names, name);
        return rank >= 0 ? rank : Array.IndexOf(names, Default);
    }

    public static bool Has(string name) => names.Contains(name);
}
