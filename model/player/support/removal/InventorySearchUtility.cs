namespace Corvel.Model.Inventory.SupportCommands;

using System.Diagnostics.CodeAnalysis;
using System.Globalization;

/// <summary>Finds items by a text such as <c>Character:Hero_PipMarrow, Rarity:Great, Level:12</c>; rarity and level may be left out.</summary>
public static class InventorySearchUtility
{
    const char PropertySeparator = ',';
    const char ValueSeparator = ':';
    const string LevelKey = "Level";
    const string RarityKey = "Rarity";

    public static IEnumerable<(string Key, string Value)> GetProperties(string itemString)
    {
        foreach (var property in itemString.Replace(" ", "", StringComparison.Ordinal).Split(PropertySeparator))
        {
            var place = property.IndexOf(ValueSeparator, StringComparison.Ordinal);
            if (place < 0)
                throw new ArgumentException($"property {property} did not have a separator ({ValueSeparator})", nameof(itemString));
            yield return (property[..place], property[(place + 1)..]);
        }
    }

    public static ItemAmountDefinition ParseSearchString(string itemString, long amount)
    {
        itemString.ThrowIfNullOrWhiteSpace(nameof(itemString));
        var (id, type, rarity, level) = ("", ItemType.None, Rarity.None, ItemAmountDefinition.UnspecifiedLevel);
        foreach (var (key, value) in GetProperties(itemString))
        {
            if (key.Equals(LevelKey, StringComparison.OrdinalIgnoreCase))
                level = int.TryParse(value, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var number) ? number : throw Unreadable(value, "Int32");
            else if (key.Equals(RarityKey, StringComparison.OrdinalIgnoreCase))
                rarity = Read<Rarity>(value);
            else
                (type, id) = (Read<ItemType>(key), value);
        }
        id.ThrowIfNullOrEmpty("definitionId");
        if (type == ItemType.None) throw new ArgumentException("An item has a type.", nameof(type));
        return new(id, type, System.Math.Abs(amount), rarity, level);
    }

    public static bool TryParseSearchString(string itemString, long amount, [NotNullWhen(true)] out ItemAmountDefinition? definition, out string errorMessage)
    {
        try
        {
            (definition, errorMessage) = (ParseSearchString(itemString, amount), "");
            return true;
        }
        catch (ArgumentException exception)
        {
            (definition, errorMessage) = (null, exception.Message);
            return false;
        }
    }

    /// <summary>Heroes and clothes, one entry each, as many as wanted. Those that were found come back even when there are fewer.</summary>
    public static bool TryFindSeparateUniqueItems(
        InventoryItemCollection collectionToSearch, ItemAmountDefinition definition, out IReadOnlyList<InventoryItem> foundItems, out string errorMessage)
    {
        foundItems = [];
        errorMessage = $"Expected ItemAmountDefinition of a unique type, but type was {definition.ItemType}";
        if (!definition.ItemType.IsUniqueType()) return false;
        foundItems =
        [
            .. collectionToSearch.Entries
                .Where(item => item.ItemType == definition.ItemType && item.DefinitionId == definition.DefinitionId && collectionToSearch.GetAmount(item) == 1)
                .Where(item => (!definition.HasLevel || item.Level == definition.Level) && (!definition.HasRarity || item.Rarity == definition.Rarity))
                .Take((int)System.Math.Min(definition.ItemAmount, int.MaxValue)),
        ];
        errorMessage = foundItems.Count == definition.ItemAmount ? "" : string.Create(CultureInfo.InvariantCulture,
            $"Found {foundItems.Count} out of {definition.ItemAmount} {definition.ItemType} items with id: {definition.DefinitionId}. "
            + $"Rarity was {(definition.HasRarity ? definition.Rarity : "not specified")}. level was {(definition.HasLevel ? definition.Level : "not specified")}.");
        return errorMessage.Length == 0;
    }

    /// <summary>Everything that can be removed. Each text finds its items again.</summary>
    public static IEnumerable<(string Item, long Amount)> GetRemovableItemTypesAndAmounts(InventoryItemCollection items, ItemType[] includeTypesInOrder) =>
        from item in items.Entries
        where RemovableItemTypes.IsRemovable(item.ItemType) && items.GetAmount(item) != 0
        group item by string.Create(CultureInfo.InvariantCulture, $"{item.ItemType}:{item.DefinitionId}, Rarity:{item.Rarity}, Level:{item.Level}") into same
        orderby Array.IndexOf(includeTypesInOrder, same.First().ItemType)
        select (same.Key, same.Sum(item => items.GetAmount(item)));

    static T Read<T>(string text) where T : struct, Enum =>
        Enum.TryParse<T>(text, ignoreCase: true, out var value) && Enum.IsDefined(value) ? value : throw Unreadable(text, typeof(T).Name);

    static ArgumentException Unreadable(string text, string type) => new($"Could not parse {text} into type {type}");
}
