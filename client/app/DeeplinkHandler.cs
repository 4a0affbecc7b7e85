namespace Corvel;

/// <summary>Follows the link with which the game was opened.</summary>
public static class DeeplinkHandler
{
    const string Separator = "/game/", DefaultTarget = "Story";

    /// <summary>Tells it from the other words with which a program can be started.</summary>
    public static bool IsLink(string word) => word.Contains("://", StringComparison.Ordinal);

    /// <summary>Does nothing without a link, and in a tutorial.</summary>
    public static void HandleDeeplinkUrl(string deeplinkUrl, IocContainer iocContainer)
    {
        if (string.IsNullOrEmpty(deeplinkUrl) || iocContainer.GetSingleton<ITutorialController>() is { IsRunning: true })
            return;
        var definition = iocContainer.GetRequiredSingleton<CommandPipeline>().ContentManager!.GetDeeplinkProvider().GetDefinition(GetDeeplinkTargetId(deeplinkUrl));
        World.Find<CorvelViewControllerBase>()?.DeepLinkToState(new DeepLinkToStateClientCommand { DeepLink = new ExternalDeepLink(definition) }).Forget();
    }

    /// <summary>What follows "/game/" in the link, without what mail and web pages put behind it.</summary>
    public static string GetDeeplinkTargetId(string deeplinkUrl) =>
        deeplinkUrl.Split('?', '#')[0].Split(Separator, StringSplitOptions.RemoveEmptyEntries) is [_, var target, ..] && target.TrimEnd('/') is { Length: > 0 } id
            ? id : DefaultTarget;
}
