namespace Corvel.UI;

using System.Globalization;

/// <summary>Opens a web page whose address stands in the game's configuration.</summary>
public class OpenConfigUrlClientCommand : ISystemClientCommand
{
    [Inject(optional: true)] IConfigProvider? _configProvider = null;
    [Inject] IocContainer _iocContainer = null!;

    public OpenConfigUrlClientCommand()
    {
    }

    public OpenConfigUrlClientCommand(string configUrlKey) => ConfigUrlKey = configUrlKey;

    public string ConfigUrlKey { get; set; } = "";

    /// <param name="arguments">Fill the gaps of the address, if it has any.</param>
    /// <returns>False when the configuration has no address.</returns>
    public bool OpenUrl(object[]? arguments)
    {
        _configProvider ??= _iocContainer.InvokeFactoryMethod<IConfigProvider>()
            ?? throw new InvalidOperationException("Nobody provides the game's configuration.");
        if (!_configProvider.TryFindConfig<string>(ConfigUrlKey, out var address) || string.IsNullOrEmpty(address))
            return false;
        ApplicationURL.OpenURL(arguments is null ? address : string.Format(CultureInfo.InvariantCulture, address, arguments));
        return true;
    }
}

/// <summary>Opens the page where the game can be got, and rated.</summary>
public sealed class OpenGameStoreCommand() : OpenConfigUrlClientCommand(GameStoreConstants.GetStoreConfigUrlKey());

/// <summary>Opens the place where players of the game meet.</summary>
public sealed class OpenCommunityPageClientCommand : OpenConfigUrlClientCommand
{
    public CommunityStoreType CommunityStoreType { get; set; }
}

public enum CommunityStoreType
{
    Discord = 0,
    Reddit = 1,
    Facebook = 2,
    Instagram = 3,
    Twitter = 4,
}

public static class WebPages
{
    /// <summary>A way to a page that nobody has made leads nowhere, and is not shown.</summary>
    public static bool HasAddress(this IConfigProvider config, string configUrlKey) =>
        config.TryFindConfig<string>(configUrlKey, out var address) && !string.IsNullOrEmpty(address);
}

public static class GameStoreConstants
{
    public static string GetStoreConfigUrlKey() => "ExternalLinks.Store.Android";
}
