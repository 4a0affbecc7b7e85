namespace Corvel.UI;

/// <summary>Marks a reward on the screen that flies to its place when it is claimed.</summary>
public sealed class FlyingMovementBinding : BindingBase
{
    InventoryItem? _item;
    ItemAmountDefinition? _itemAmount;

    public override IReadOnlyList<Type> ExpectedTypes { get; } = [typeof(InventoryItem), typeof(ItemAmountDefinition)];

    public string? ItemDefinition => _item?.DefinitionId ?? _itemAmount?.DefinitionId;

    /// <summary>-1 without a reward.</summary>
    public long Amount => _item?.Amount ?? _itemAmount?.ItemAmount ?? -1;

    public override void Bind()
    {
        EnsureDataContext();
        var value = GetValueFromDataContext();
        (_item, _itemAmount) = (value as InventoryItem, value as ItemAmountDefinition);
        if (_item is null && _itemAmount is null) Log.Error($"Not found item or item amount at {Owner.Path}");
    }
}
