namespace Corvel.Lumora;

/// <summary>The player as the games platform knows them. Each profile on a device has a game of its own.</summary>
public interface ILumoraProfile
{
    event Action HandleChanged;

    event Action PreferredLanguageChanged;

    /// <summary>Empty while nobody is signed in.</summary>
    string Id { get; }

    /// <summary>Opens the player's account at the game service. Never written to a log.</summary>
    string AccessToken { get; }

    /// <summary>The player's name on the platform.</summary>
    string Handle { get; }

    /// <summary>Such as "en-US".</summary>
    string PreferredLanguage { get; }

    string PlayerPrefsDeviceTokenKey => KeyOf("DeviceToken");

    string PlayerPrefsClientVersionKey => KeyOf("ClientVersion");

    private string KeyOf(string name) => string.IsNullOrEmpty(Id) ? name : $"{name}-{Id}";
}
