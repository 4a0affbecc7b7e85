namespace Lumora.Games.Messaging.DeepLinks;

/// <summary>Tells the platform which links led into the game.</summary>
public interface IDeepLinksApi
{
    void HandleDeepLink(string deepLinkUrl, bool processedByGame);
}

public sealed class NoOpDeepLinksApi : IDeepLinksApi
{
    public void HandleDeepLink(string deepLinkUrl, bool processedByGame)
    {
    }
}
