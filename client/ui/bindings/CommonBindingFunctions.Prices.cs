namespace Corvel.UI;

/// <summary>What something costs.</summary>
public sealed partial class CommonBindingFunctions
{
    /// <summary>Takes a price in any form that content and screens have it in. What costs nothing has no items.</summary>
    public IEnumerable<PriceItemViewModel> ToPrice(object? price) => price switch
    {
        null => [],
        string text => ToPrice(InventoryParser.ParseToItemDefinitions(text, allowProperties: false)),
        InventoryItem item => [Price(item.DefinitionId, item.Amount)],
        ItemAmountDefinition item => [Price(item.DefinitionId, item.AbsAmount)],
        InventoryItemCollection items => items.Entries.SelectMany(ToPrice),
        IEnumerable<object> items => items.SelectMany(ToPrice),
        _ => throw new ArgumentException($"{price.GetType().Name} is no price", nameof(price)),
    };

    public bool IsFree(object? price) => !ToPrice(price).Any();

    /// <summary>The numbers alone, where the pictures stand beside them already.</summary>
    public string ToPriceText(object? price) => string.Join(" + ", ToPrice(price).Select(item => DefaultMetricAbbreviation(item.Amount)));

    PriceItemViewModel Price(string id, long amount) => new(id, Math.Abs(amount), _player.MainInventory.GetAmountWithDefinitionId(id));
}
