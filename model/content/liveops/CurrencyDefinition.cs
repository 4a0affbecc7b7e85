/*
 * Describes a currency by id and tags and tells loot tables its item type, the only category for
 * which it has a value.
 */
namespace Corvel.Model.Ged;

using System.Diagnostics.CodeAnalysis;
using Newtonsoft.Json;

/// <summary>A currency.</summary>
public sealed class CurrencyDefinition : IGameDataEntry, ILootDroppable
{
    /// <summary>
    /// Parsed on first read of Tags and then kept. The constructor cannot parse at once, because
    /// TagText is only set after it has run.
    /// </summary>
    readonly Lazy<ISet<string>> tags;

    public CurrencyDefinition() => tags = new(() => TagParser.ParseTags(TagText));

    public string Id { get; init; } = null!;

    [JsonProperty("Tags")]
    public string? TagText { get; init; }

    [JsonIgnore]
    public ISet<string> Tags => tags.Value;

    public ItemType ItemType => ItemType.Currency;

    public bool TryGetLootDropValue(LootDropCategoryType category, [NotNullWhen(true)] out string? value)
    {
        value = category switch
        {
            LootDropCategoryType.ItemType => ItemType.ToString(),
            LootDropCategoryType.Tier or LootDropCategoryType.Rarity or LootDropCategoryType.Faction => null,
            _ => throw new InvalidOperationException("No enum found " + category),
        };
        return value is not null;
    }
}
