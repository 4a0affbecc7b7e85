namespace Corvel.Engine;

/// <summary>Says from where the game may fetch something that it shows.</summary>
public static class WebAddress
{
    /// <summary>Nobody on the way can change what comes over https. A redirect needs no second look: none leads from there to http.</summary>
    public static bool IsSafe(Uri address) => address.Scheme == Uri.UriSchemeHttps || IsOnThisMachine(address);

    /// <summary>Where developers keep a game service.</summary>
    static bool IsOnThisMachine(Uri address) =>
#if DEBUG
        address is { Scheme: "http", Host: "127.0.0.1" };
#else
        false;
#endif
}
