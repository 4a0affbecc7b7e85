namespace Corvel.Engine;

/// <summary>What opens the player's account on this device, in a file that only the player's own user can read. Written at once.</summary>
public static class SecurePrefs
{
    public static string GetString(string name, string fallback = "") => File.GetString(name, fallback);

    public static void SetString(string name, string value)
    {
        File.Set(name, value);
        File.Save();
    }

    public static bool Has(string name) => File.Has(name);

    public static void Delete(string name)
    {
        File.Delete(name);
        File.Save();
    }

    static PreferenceFile File => World.Current.ProtectedPreferences;
}
