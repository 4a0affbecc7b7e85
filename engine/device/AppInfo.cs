namespace Corvel.Engine;

using System.Reflection;

/// <summary>What the program knows about itself, and where it keeps its files.</summary>
public static class AppInfo
{
    public static string Version { get; set; } = Assembly.GetEntryAssembly()?.GetName().Version?.ToString(3) ?? "0.0.0";
    public static string Identifier { get; set; } = Assembly.GetEntryAssembly()?.GetName().Name ?? "";

    /// <summary>What the player keeps: preferences, saved games, downloaded catalogs.</summary>
    public static string PersistentPath => World.Current.Folders.Persistent;

    /// <summary>What was installed with the program.</summary>
    public static string PackagedPath => World.Current.Folders.Packaged;

    /// <summary>What may be deleted at any time.</summary>
    public static string CachePath => World.Current.Folders.Cache;
}
