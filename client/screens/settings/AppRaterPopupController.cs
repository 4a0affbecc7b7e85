namespace Corvel.UI;

/// <summary>Asks once how the player likes the game, and leads to the page where others read it.</summary>
public sealed class AppRaterPopupController : InformationPopupController
{
    public const string AppRaterPopupName = "AppRater";

    public static bool HasAddress(IConfigProvider config) => config.HasAddress(GameStoreConstants.GetStoreConfigUrlKey());

    public void OpenStore(OpenGameStoreCommand command)
    {
        command.OpenUrl(null);
        ClosePopup(null);
    }
}
