/*
 * Shows one explanation at a time in one of four panels and hands the caller an id for it. The
 * overloads of ShowTooltip fill the one view model that the panels share and end in Open, which
 * closes what is showing and then, unless the touch was meant to close, opens the chosen panel
 * under a new id. Callers keep that id and pass it back at the next touch, so that a second touch
 * on the same thing does not open it again. OnUpdate closes at a new press and when the time is
 * up.
 */
namespace Corvel.UI;

using System.Numerics;

/// <summary>
/// Explains what the player touches, above everything else, one thing at a time. A tooltip closes by itself, at the next
/// press anywhere, and when its screen goes.
/// </summary>
public sealed class TooltipOverlayViewController : Component
{
    readonly TooltipOverlayViewModel _viewModel = new();
    TooltipOverlayItem[] _panels = [];
    float _tooltipTimer;
    /// <summary>
    /// Counts up from 0 with each tooltip opened, so an id that a caller still holds from an
    /// earlier one matches no later panel, and -1 stays free for none.
    /// </summary>
    int _shownItemRollingId;

    /// <summary>The tooltip that the present press has closed: the click that follows must not open it again.</summary>
    int _closedByPress = TooltipOverlayItem.NotActiveId;

    [Inject] CorvelLocalizationProvider _corvelLocalization = null!;
    [Inject] ICommandPipeline _pipeline = null!;
    [Inject] IocContainer _iocContainer = null!;

    public TooltipOverlayItem IconOverlayItem { get; set; } = null!;

    public TooltipOverlayItem TextOverlayItem { get; set; } = null!;

    /// <summary>For what cannot be done.</summary>
    public TooltipOverlayItem TextOverlayItemYellow { get; set; } = null!;

    public TooltipOverlayItem TextTitleOnlyOverlayItem { get; set; } = null!;

    public float MaxTooltipOpenTime { get; set; } = 5;

    public bool IsTooltipOpen => _panels.Any(panel => panel.IsShowing);

    // --- What it shows; each call gives the id of the tooltip, -1 when the touch has closed it ---

    public int ShowTooltip(InventoryItem item, Vector3 position, int existingId = TooltipOverlayItem.NotActiveId) =>
        ShowText(
            _corvelLocalization.GetItemName(item),
            item.IsItemType(ItemType.Equipment) ? $"{_corvelLocalization.GetItemDescription(item)}\n{_corvelLocalization.DescribeClothes(item)}" : _corvelLocalization.GetItemDescription(item),
            position, existingId);

    public int ShowTooltip(ItemAmountDefinition itemAmount, Vector3 position, int existingId = TooltipOverlayItem.NotActiveId) =>
        ShowText(_corvelLocalization.GetItemName(itemAmount), _corvelLocalization.GetItemDescription(itemAmount), position, existingId);

    public int ShowTooltip(IEnumerable<ItemAmountDefinition> itemAmounts, Vector3 position, int existingId = TooltipOverlayItem.NotActiveId)
    {
        var items = new InventoryItemCollection();
        foreach (var amount in itemAmounts) items.Add(InventoryParser.CreateItem(amount, _pipeline.ContentManager!, null), amount.ItemAmount);
        return ShowTooltip(items, position, existingId);
    }

    public int ShowTooltip(InventoryItemCollection inventory, Vector3 position, int existingId = TooltipOverlayItem.NotActiveId)
    {
        _viewModel.ItemCollection = inventory;
        return Open(IconOverlayItem, position, existingId);
    }

    public int ShowTooltip(Explanation words, Vector3 position, int existingId = TooltipOverlayItem.NotActiveId) =>
        ShowText(words.Title, words.Text, position, existingId);

    /// <summary>
    /// Title and message serve as keys here: the overload that is called looks both up.
    /// </summary>
    public int ShowTooltip(MessagePopupData data, Vector3 position, int existingId = TooltipOverlayItem.NotActiveId, bool useYellowTextVersion = false) =>
        ShowTooltip(data.Title, data.Message, position, existingId, useYellowTextVersion);

    /// <param name="localizedTitleId">Empty: no title.</param>
    public int ShowTooltip(
        string localizedTitleId, string localizedDescriptionId, Vector3 position,
        int existingId = TooltipOverlayItem.NotActiveId, bool useYellowTextVersion = false) => ShowText(
            localizedTitleId.Length > 0 ? _corvelLocalization.Get(localizedTitleId) : "",
            _corvelLocalization.Get(localizedDescriptionId), position, existingId, useYellowTextVersion);

    // --- Closing ---

    public void CloseTooltipWithId(int existingId) => Array.Find(_panels, panel => panel.IsShowing && panel.Id == existingId)?.Close();

    public void CloseAllTooltips()
    {
        foreach (var panel in _panels) panel.Close();
    }

    /// <summary>
    /// Until this has run the list is empty, so closing does nothing and nothing counts as open.
    /// The panels must be set before.
    /// </summary>
    protected override void OnWake() => _panels = [TextOverlayItem, IconOverlayItem, TextOverlayItemYellow, TextTitleOnlyOverlayItem];

    protected override void OnUpdate()
    {
        if (Input.Touches.Any(touch => touch.Phase == TouchPhase.Began))
        {
            // Has to be read before the closing, which sets the panel's id back to -1. A press
            // with nothing open stores -1 and so forgets an older one.
            _closedByPress = Array.Find(_panels, panel => panel.IsShowing)?.Id ?? TooltipOverlayItem.NotActiveId;
            CloseAllTooltips();
        }
        // Runs on with nothing open: Close returns at once on a panel that is not showing, and
        // Open starts the time at 0 again.
        _tooltipTimer += Time.Delta;
        if (_tooltipTimer > MaxTooltipOpenTime) CloseAllTooltips();
    }

    int ShowText(string title, string description, Vector3 position, int existingId, bool useYellowTextVersion = false)
    {
        (_viewModel.TextViewModel.Title, _viewModel.TextViewModel.Description) = (title, description);
        // Yellow wins whatever the texts are; otherwise an empty description takes the panel for a
        // title alone.
        return Open(useYellowTextVersion ? TextOverlayItemYellow : description.Length > 0 ? TextOverlayItem : TextTitleOnlyOverlayItem, position, existingId);
    }

    int Open(TooltipOverlayItem panel, Vector3 position, int existingId)
    {
        // With tooltip 3 open, a press stores 3 and closes it; the click then passes 3, matches
        // and gets -1. The next click passes -1 and opens a new one. The first test is needed
        // because closed panels hold -1 too: without it a caller that has no tooltip yet would
        // match them and open nothing.
        var isClosing = existingId != TooltipOverlayItem.NotActiveId && (existingId == _closedByPress || Array.Exists(_panels, other => other.Id == existingId));
        _closedByPress = TooltipOverlayItem.NotActiveId;
        CloseAllTooltips();
        if (isClosing) return TooltipOverlayItem.NotActiveId;

        _tooltipTimer = 0;
        panel.Owner.SetActive(true);
        var context = panel.Get<DataContext>()!;
        _iocContainer.Inject(context);
        context.Initialize(_viewModel);
        panel.Open(_shownItemRollingId, position);
        return _shownItemRollingId++;
    }
}
