namespace Corvel.UI;

/// <summary>Opens web pages outside the game, but none for a tester, who would open hundreds. Addresses come from content, so nothing but a web page is opened.</summary>
public static class ApplicationURL
{
    public static void OpenURL(string address)
    {
        if (!Uri.TryCreate(address, UriKind.Absolute, out var uri) || uri.Scheme != Uri.UriSchemeHttps && uri.Scheme != Uri.UriSchemeHttp)
        {
            Log.Warning($"\"{address}\" is no address of a web page.");
            return;
        }
        if (CorvelRuntimeInformation.IsMonkeyTesterRunning) return;
        Log.Info("Opening external URL " + address);
        World.Current.OpenWebPage(uri.AbsoluteUri);
    }
}
