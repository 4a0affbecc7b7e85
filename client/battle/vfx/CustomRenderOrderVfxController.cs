namespace Corvel.Common.Effects;

/// <summary>An effect of which some parts stand at an order of their own, such as behind the fighter.</summary>
public sealed class CustomRenderOrderVfxController : VfxController
{
    [Setting] List<Drawable> _renderersWithCustomSortingOrder = [];
    [Setting] List<int> _sortingOrders = [];

    public override void SetSortingLayers(string layer, bool renderOnTop)
    {
        if (string.IsNullOrEmpty(layer)) throw new ArgumentNullException(nameof(layer));
        base.SetSortingLayers(layer, renderOnTop: true);
        for (var i = 0; i < _renderersWithCustomSortingOrder.Count; i++) _renderersWithCustomSortingOrder[i].SortingOrder = _sortingOrders[i];
    }
}
