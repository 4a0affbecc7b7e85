/*
 * Names the inventory's filters; their numeric order is the tab order.
 */
namespace Corvel.UI;

public enum InventoryViewFilterState
{
    All = 0,
    Equipment = 1,
    Misc = 2,
}
