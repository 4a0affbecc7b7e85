/*
 * Runs the inventory screen: it creates the view model, changes its filter on command and opens a
 * details popup for a selected item. The view model does not announce changes, so Bind follows
 * each one.
 */
namespace Corvel.UI;

/// <summary>Here the player looks through everything in the house.</summary>
public sealed class InventoryViewController : CorvelViewControllerBase
{
    [Setting] ScrollView _scrollRect = null!;

    InventoryViewModel? _viewModel;
    bool _popupOpen;

    public override async Task InitializeAsync()
    {
        _viewModel = new();
        // Injection has to come before the view model is shown, because its lists read the
        // injected player.
        IocContainer.Inject(_viewModel);
        OverrideViewModel(_viewModel);
        await base.InitializeAsync();
        ScrollToTop();
    }

    public void OnFilterInventory(FilterInventoryClientCommand command)
    {
        // An unreadable name, or the filter already set, leaves the list and its scroll position
        // alone.
        if (!Enum.TryParse<InventoryViewFilterState>(command.Filter, out var filter) || filter == _viewModel!.FilterState)
            return;
        _viewModel.FilterState = filter;
        Bind();
        ScrollToTop();
    }

    public Task OnSelectItem(SelectItemClientCommand command) => ShowDetailsAsync(command.Item!);

    /// <summary>Claims and upgrades change what there is to see.</summary>
    async Task ShowDetailsAsync(InventoryItem item)
    {
        // A second selection is dropped while a popup is awaited.
        if (_popupOpen) return;
        _popupOpen = true;
        try
        {
            var details = new ItemDetailsViewModel(item, null);
            IocContainer.Inject(details);
            await OpenPopupAsync(item.ItemType == ItemType.Equipment ? "EquipmentDetails" : "ItemDetails", details);
        }
        finally
        {
            // Reset even when opening fails, or no item could be opened again.
            _popupOpen = false;
            if (IsAlive) Bind();
        }
    }

    void ScrollToTop() => _scrollRect.NormalizedPosition = new(0, 1);
}
