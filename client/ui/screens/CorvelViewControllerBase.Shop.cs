namespace Corvel.UI;

public abstract partial class CorvelViewControllerBase
{
    /// <summary>There is no market yet: its goods are not unpacked, and the player is told so.</summary>
    public Task OpenShop(OpenShopClientCommand command) => ShowErrorPopup("Shop.Initializing.Title", "Shop.Initializing.Message");
}
