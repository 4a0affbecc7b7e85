/*
 * Turns a touch into a tooltip, and a second touch into its closing. The value is read from the
 * data context only at the touch, and its type picks the overload of the overlay. The id that
 * comes back is kept, and closing or disabling uses it to reach only the tooltip opened from here.
 */
namespace Corvel.UI;

/// <summary>Explains the thing that its context shows, at a touch on it.</summary>
public sealed class TooltipTargetBinding : BindingBase, IClientCommandExecutor
{
    int _existingToolTipId = TooltipOverlayItem.NotActiveId;

    [Inject(optional: true)] TooltipOverlayViewController? _tooltipOverlay = null;

    /// <summary>Where the tooltip points; none: at the own object.</summary>
    public SceneObject? TargetTransform { get; set; }

    public override IReadOnlyList<Type> ExpectedTypes { get; } =
        [typeof(InventoryItem), typeof(InventoryItemCollection), typeof(ItemAmountDefinition), typeof(IEnumerable<ItemAmountDefinition>), typeof(Explanation)];

    /// <summary>Most explanations are never asked for, and each takes a while to put together.</summary>
    public override void Bind() => EnsureDataContext();

    public void ExecuteOpenTooltip(OpenTooltipClientCommand command)
    {
        if (_tooltipOverlay is not { } overlay) return;
        var position = (TargetTransform ?? Owner).WorldPosition;
        // The old id goes in and the result replaces it: -1 after a touch that closed, so the next
        // one opens. Null, or a value of another type, gives -1 without asking the overlay.
        _existingToolTipId = GetValueFromDataContext() switch
        {
            InventoryItem item => overlay.ShowTooltip(item, position, _existingToolTipId),
            InventoryItemCollection items => overlay.ShowTooltip(items, position, _existingToolTipId),
            ItemAmountDefinition amount => overlay.ShowTooltip(amount, position, _existingToolTipId),
            IEnumerable<ItemAmountDefinition> amounts => overlay.ShowTooltip(amounts, position, _existingToolTipId),
            Explanation words => overlay.ShowTooltip(words, position, _existingToolTipId),
            _ => TooltipOverlayItem.NotActiveId,
        };
    }

    public void ExecuteCloseTooltip(CloseTooltipClientCommand command) => _tooltipOverlay?.CloseTooltipWithId(_existingToolTipId);

    protected override void OnDisabled()
    {
        base.OnDisabled();
        // An id left from a tooltip that has already gone matches no showing panel, so one opened
        // by another object stays.
        _tooltipOverlay?.CloseTooltipWithId(_existingToolTipId);
    }
}
