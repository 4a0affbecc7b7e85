namespace Corvel.Engine;

/// <summary>The player's preferences on this device, by name.</summary>
public static class Prefs
{
    public static int GetInt(string name, int fallback = 0) => File.GetInt(name, fallback);
    public static string GetString(string name, string fallback = "") => File.GetString(name, fallback);
    public static void SetInt(string name, int value) => File.Set(name, value);
    public static void SetString(string name, string value) => File.Set(name, value);
    public static bool Has(string name) => File.Has(name);
    public static void Delete(string name) => File.Delete(name);

    /// <summary>Writes changes to the disk now; the end of the program does so too.</summary>
    public static void Save() => File.Save();

    static PreferenceFile File => World.Current.Preferences;
}
