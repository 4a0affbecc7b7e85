namespace Corvel.Engine;

/// <summary>The folders that a world reads and writes.</summary>
public sealed record AppFolders(string Persistent, string Packaged, string Cache)
{
    static readonly string InstalledAssets = Path.Combine(AppContext.BaseDirectory, "assets");

    /// <summary>Where assets lie that the build has made, if they are not among the others.</summary>
    public string? Built { get; init; }

    /// <summary>
    /// The folders that the player's system has for a program of this name. Nobody has made them yet: where that is impossible, the
    /// program runs all the same, and keeps nothing.
    /// </summary>
    public static AppFolders For(string program)
    {
        var data = Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), program);
        return new(data, InstalledAssets, Path.Combine(data, "cache"));
    }

    /// <summary>
    /// For development: reads the assets where they are written instead of their copies beside the program, so that a change
    /// shows while the game runs.
    /// </summary>
    public AppFolders WithSourceAssets()
    {
        for (var folder = Directory.GetParent(AppContext.BaseDirectory.TrimEnd(Path.DirectorySeparatorChar)); folder is not null; folder = folder.Parent)
            if (Path.Combine(folder.FullName, "assets") is var source && Directory.Exists(source))
                return this with { Packaged = source, Built = InstalledAssets };
        return this;
    }

    /// <summary>Folders of their own for a world that nobody comes back to.</summary>
    public static AppFolders Temporary()
    {
        var data = Path.Combine(Path.GetTempPath(), $"world-{Guid.NewGuid():N}");
        return new(data, InstalledAssets, Path.Combine(data, "cache"));
    }
}
