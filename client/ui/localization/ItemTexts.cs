namespace Corvel.UI;

using System.Globalization;

public static class ItemTexts
{
    const string NameKey = "Item.{0}.Name.{1}";

    /// <summary>Such as "Coins 200, Lamp dust 3".</summary>
    public static string DescribeItems(this ILocalizationProvider texts, IEnumerable<ItemAmountDefinition> items) => string.Join(", ", items.Select(item =>
        $"{texts.Get(string.Format(CultureInfo.InvariantCulture, NameKey, item.ItemType, item.DefinitionId))} {GroupedNumber.Write(item.ItemAmount)}"));
}
