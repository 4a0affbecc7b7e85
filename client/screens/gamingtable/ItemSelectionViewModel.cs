/*
 * Holds a list of items and at most one choice among them. The list is sorted and wrapped once, in
 * the constructor; each slot keeps a reference back to the selection and works out its flags from
 * the shared SelectedItem on every read, so choosing an item needs no update of the slots.
 */
namespace Corvel.UI.GamingTable;

/// <summary>One of several things is to be chosen. The rarest stand first.</summary>
public sealed class ItemSelectionViewModel : IViewModel
{
    public ItemSelectionViewModel(IEnumerable<InventoryItem> items) =>
        ListOfSelection = [.. items.OrderByDescending(item => item.Rarity).Select(item => new ItemSelectionSlotViewModel(item, this))];

    public IReadOnlyList<ItemSelectionSlotViewModel> ListOfSelection { get; }

    public InventoryItem? SelectedItem { get; private set; }

    public bool IsItemSelected => SelectedItem is not null;

    public bool HasSelectableItems => ListOfSelection.Count > 0;

    /// <summary>What is chosen already is not any more.</summary>
    public void SelectItem(InventoryItem item) => SelectedItem = item == SelectedItem ? null : item;
}

public sealed class ItemSelectionSlotViewModel(InventoryItem item, ItemSelectionViewModel selection) : IViewModel
{
    public InventoryItem Item { get; } = item;

    public bool IsSelected => selection.SelectedItem == Item;

    /// <summary>
    /// With nothing chosen no slot is dimmed.
    /// </summary>
    public bool ShouldShowDimmer => selection.IsItemSelected && !IsSelected;
}
