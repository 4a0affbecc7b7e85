namespace Corvel.Engine;

using System.Net.NetworkInformation;
using System.Runtime.InteropServices;

/// <summary>The machine that the game runs on.</summary>
public static class Device
{
    /// <summary>The English names of languages, by their codes, as the game's language tables call them.</summary>
    static readonly Dictionary<string, string> LanguageNames = new()
    {
        ["cs"] = "Czech", ["da"] = "Danish", ["de"] = "German", ["en"] = "English", ["es"] = "Spanish", ["fi"] = "Finnish",
        ["fr"] = "French", ["id"] = "Indonesian", ["it"] = "Italian", ["ja"] = "Japanese", ["ko"] = "Korean", ["nb"] = "Norwegian",
        ["nl"] = "Dutch", ["no"] = "Norwegian", ["pl"] = "Polish", ["pt"] = "Portuguese", ["ru"] = "Russian", ["sv"] = "Swedish",
        ["th"] = "Thai", ["tr"] = "Turkish", ["uk"] = "Ukrainian", ["vi"] = "Vietnamese",
    };

    public static string Model { get; } = RuntimeInformation.RuntimeIdentifier;
    public static string OperatingSystem { get; } = RuntimeInformation.OSDescription;
    public static int SystemMemoryMegabytes => (int)(GC.GetGCMemoryInfo().TotalAvailableMemoryBytes >> 20);

    /// <summary>Filled in by the window, which knows the graphics and the screen.</summary>
    public static string GraphicsName { get; set; } = "Software";
    public static int GraphicsMemoryMegabytes { get; set; }
    public static int GraphicsShaderLevel { get; set; }
    public static int ScreenWidth { get; set; } = 1080;
    public static int ScreenHeight { get; set; } = 1920;

    /// <summary>The screen stays on although nobody touches it.</summary>
    public static bool KeepsScreenAwake { get; set; }

    /// <summary>The languages that the player reads, such as "de-DE", the favourite first. A window asks the system for them.</summary>
    public static IReadOnlyList<string> Locales { get => World.Current.Locales; set => World.Current.Locales = value; }

    /// <summary>The English name of the player's language, "Unknown" for one that has none here.</summary>
    public static string SystemLanguage => LanguageOf(Locales[0]);

    /// <summary>Desktops do not tell a carrier from any other network.</summary>
    public static Reachability Reachability => NetworkInterface.GetIsNetworkAvailable() ? Reachability.LocalNetwork : Reachability.None;

    internal static string LanguageOf(string locale)
    {
        var language = locale.Split('-')[0];
        if (language == "zh")
            return locale is "zh-TW" or "zh-HK" or "zh-MO" or "zh-Hant" ? "ChineseTraditional" : "ChineseSimplified";
        return LanguageNames.GetValueOrDefault(language, "Unknown");
    }
}
