namespace Corvel.Model;

using System.Diagnostics.CodeAnalysis;
using System.Globalization;
using System.Text.RegularExpressions;

/// <summary>
/// Reads and writes bundles of items as one line of text:
/// <c>Currency{Gold(100),Pearl(-5)};Character{Hero1(1)[rarity:Great][level:10]}</c>.
/// </summary>
public static partial class InventoryParser
{
    public const char CharGroupSeparator = ';';
    public const char CharGroupStart = '{';
    public const string CharGroupEnd = "}";
    public const char CharItemSeparator = ',';
    public const char CharValueStart = '(';
    public const char CharValueEnd = ')';
    public const char CharPropertyStart = '[';
    public const char CharPropertyEnd = ']';
    public const char CharPropertyKeyValueSeparator = ':';
    public const string RarityPropertyKey = "rarity";
    public const string LevelPropertyKey = "level";

    /// <summary>Saved texts rely on its oddities: "A-z" takes underscores too, and what follows an item's last property is ignored.</summary>
    [GeneratedRegex(
        @"^(?<itemId>[A-z0-9]+)\((?<amount>-?\d+)\)(\[(?<key>[A-z0-9]+):(?<value>[A-z0-9]+)\]|$)+",
        RegexOptions.CultureInvariant)]
    private static partial Regex ItemPattern { get; }

    /// <summary>Rarity and level are refused unless properties are allowed.</summary>
    public static List<ItemAmountDefinition> ParseToItemDefinitions(string itemDefinitionsString, bool allowProperties)
    {
        itemDefinitionsString.ThrowIfNull(nameof(itemDefinitionsString));
        itemDefinitionsString.ThrowIfScopesMismatch(nameof(itemDefinitionsString));
        return
        [
            .. itemDefinitionsString
                .Replace(" ", "", StringComparison.Ordinal)
                .Split(CharGroupSeparator)
                .Where(group => !string.IsNullOrWhiteSpace(group))
                .SelectMany(group => ParseGroupsFromString(group, allowProperties)),
        ];
    }

    public static List<ItemAmountDefinition> ParseToItemDefinitions(string value1, string value2, bool allowLevelAndRarity) =>
        [.. ParseToItemDefinitions(value1, allowLevelAndRarity), .. ParseToItemDefinitions(value2, allowLevelAndRarity)];

    /// <summary>Reads a reward that was written long ago, without the things that the game has dropped since.</summary>
    public static IEnumerable<ItemAmountDefinition> ParseWhatStillExists(string rewards, bool allowProperties, IContentManager content) =>
        ParseToItemDefinitions(rewards, allowProperties).Where(item => content.ItemIdExists(item.DefinitionId));

    public static bool TryParseToItemDefinitions(
        string str, [NotNullWhen(true)] out List<ItemAmountDefinition>? itemAmountDefinitions, bool allowProperties)
    {
        try
        {
            itemAmountDefinitions = ParseToItemDefinitions(str, allowProperties);
            return true;
        }
        catch (Exception exception) when (exception is ArgumentException or InvalidOperationException)
        {
            itemAmountDefinitions = null;
            return false;
        }
    }

    /// <summary>Reads one item type with its items. Heroes and equipment come back one by one.</summary>
    public static IEnumerable<ItemAmountDefinition> ParseGroupsFromString(string groupString, bool allowProperties)
    {
        groupString.ThrowIfNullOrEmpty(nameof(groupString));
        var opened = groupString.Replace(CharGroupEnd, "", StringComparison.Ordinal);
        if (opened.Split(CharGroupStart) is not [var typeString, { Length: > 0 } items])
            throw new ArgumentException("Error in format. Could not parse string: " + opened);
        return ItemAmountDefinition.SeparateUniqueItemsWhereNeeded(
            [.. items.Split(CharItemSeparator).Select(item => ParseItemFromString(typeString, item, allowProperties))]);
    }

    public static ItemAmountDefinition ParseItemFromString(string typeString, string itemString, bool allowProperties)
    {
        var match = ItemPattern.Match(itemString);
        if (!match.Success) throw new ArgumentException("Error in format. Could not parse item: " + itemString);

        var amountText = match.Groups["amount"].Value;
        long.TryParse(amountText, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var amount)
            .ThrowIfTryParseFailed<long>(amountText, null);
        EnumExtensions.TryParseMember(typeString, out ItemType itemType).ThrowIfTryParseFailed<ItemType>(typeString, null);
        if (itemType == ItemType.None)
            throw new ArgumentException($"Error, {nameof(ItemType)}: {itemType} not supported!");

        var properties = match.GroupCapturesToDictionary("key", "value");
        var rarity = Rarity.None;
        if (properties.Remove(RarityPropertyKey, out var rarityText))
        {
            allowProperties.ThrowIfFalse(nameof(allowProperties));
            EnumExtensions.TryParseMember(rarityText, out rarity).ThrowIfTryParseFailed<Rarity>(rarityText, null);
        }
        var level = ItemAmountDefinition.UnspecifiedLevel;
        if (properties.Remove(LevelPropertyKey, out var levelText))
        {
            allowProperties.ThrowIfFalse(nameof(allowProperties));
            int.TryParse(levelText, NumberStyles.None, CultureInfo.InvariantCulture, out level)
                .ThrowIfTryParseFailed<int>(levelText, null);
        }
        properties.ThrowIfNotEmpty(
            null, $"Error in format. Item {itemString} has unknown properties: {string.Join(", ", properties.Keys)}");

        return new ItemAmountDefinition(match.Groups["itemId"].Value, itemType, amount, rarity, level);
    }

    /// <summary>Writes the items grouped by type, in the order in which the types first come.</summary>
    public static string CreateStringFromItemAmountDefinitions(
        IReadOnlyCollection<ItemAmountDefinition> itemAmountDefinitions, bool includeProperties)
    {
        itemAmountDefinitions.ThrowIfNull(nameof(itemAmountDefinitions));
        var text = string.Join(CharGroupSeparator, itemAmountDefinitions
            .GroupBy(definition => definition.ItemType)
            .Select(group =>
                $"{group.Key}{CharGroupStart}"
                + string.Join(CharItemSeparator, group.Select(definition => WriteItem(definition, includeProperties)))
                + CharGroupEnd));
        text.ThrowIfScopesMismatch("");
        return text;
    }

    static string WriteItem(ItemAmountDefinition definition, bool includeProperties)
    {
        var text = $"{definition.DefinitionId}({definition.ItemAmount})";
        if (includeProperties && definition.HasRarity)
            text += WriteProperty(RarityPropertyKey, definition.Rarity.ToString());
        if (includeProperties && definition.HasLevel)
            text += WriteProperty(LevelPropertyKey, definition.Level.ToString(CultureInfo.InvariantCulture));
        return text;
    }

    static string WriteProperty(string key, string value) =>
        $"{CharPropertyStart}{key}{CharPropertyKeyValueSeparator}{value}{CharPropertyEnd}";
}
