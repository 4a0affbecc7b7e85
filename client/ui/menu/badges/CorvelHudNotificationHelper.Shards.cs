/*
 * Passes the question to the injected helper, with no feature check of its own.
 */
namespace Corvel.UI;

public sealed partial class CorvelHudNotificationHelper
{
    [Inject] InventoryViewBindingHelper _inventoryBindingHelper = null!;

    public bool ShowInventoryNotificationIcon() => _inventoryBindingHelper.AnyShardItemClaimable();
}
