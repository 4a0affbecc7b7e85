namespace Corvel.Model.Ged;

using System.Diagnostics.CodeAnalysis;
using Newtonsoft.Json;

/// <summary>Something that players earn and spend by the amount.</summary>
[ContentType("Currency", "Balancing", "{ContentType}", true)]
public sealed class CurrencyDefinition :
    IGameDataEntry, IFlyingEffectProvider, ILootDroppable, IViewModel, IEquatable<CurrencyDefinition>
{
    static readonly Dictionary<string, string> NoRules = [];

    readonly Lazy<ReadOnlySet<string>> _tags;

    public CurrencyDefinition() => _tags = new(() => TagParser.ParseTags(TagText).AsReadOnly());

    [Required]
    public string Id { get; init; } = null!;

    public string? CurrencyName { get; init; }

    [AddressableAsset]
    public string? CurrencyIconDefinition { get; init; }

    /// <summary>Empty when the icon does not move.</summary>
    [AddressableAsset(Required = false)]
    public string? AnimatedCurrencyIconDefinition { get; init; }

    /// <summary>The shop sections that show the currency, separated by commas.</summary>
    [JsonProperty("Tags")]
    public string? TagText { get; init; }

    /// <summary>The rule that must hold for a tag to count, by tag. An empty text reads as none at all.</summary>
    [JsonConverter(typeof(NestedJsonConverter))]
    public IReadOnlyDictionary<string, string> TagValidityRules { get; init => field = value ?? NoRules; } = NoRules;

    [JsonIgnore]
    public ReadOnlySet<string> Tags => _tags.Value;

    public ItemType ItemType => ItemType.Currency;

    public string? GetFlyingEffectPath(out bool isSprite)
    {
        isSprite = string.IsNullOrEmpty(AnimatedCurrencyIconDefinition);
        return isSprite ? CurrencyIconDefinition : AnimatedCurrencyIconDefinition;
    }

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

    /// <summary>Compares what the player sees: the currency and its icon.</summary>
    public bool Equals(CurrencyDefinition? other) =>
        other is not null && Id == other.Id && CurrencyIconDefinition == other.CurrencyIconDefinition;

    public override bool Equals(object? obj) => Equals(obj as CurrencyDefinition);

    public override int GetHashCode() =>
        unchecked((Id.GetFnv1aHashCode() * 397) ^ CurrencyIconDefinition.GetFnv1aHashCode());
}
