namespace Corvel.Model.Ged.Shop;

using Newtonsoft.Json;

/// <summary>A section of the shop, which holds either products or further sections.</summary>
[ContentType("Shop Section", "Shop", "{ContentType}", true)]
public sealed class ShopSectionDefinition(string id, string? parentId, int sortOrder) :
    ShopSectionDefinitionBase<ShopSectionDefinition, ShopProductDefinition>(id, parentId, sortOrder),
    ITimedAvailabilityDefinition, IRuleAvailabilityDefinition
{
    /// <summary>The <see cref="ShopRuleDefinition"/> that opens the section; empty when it is open to all.</summary>
    public string? RuleId { get; init; }

    // Pictures that a game service may name in its documents. The market here draws its sections by itself.

    [AddressableAsset(Required = false)]
    public string? ShopSectionImage { get; init; }

    [AddressableAsset(Required = false)]
    public string? ShopSectionImageBackTV { get; init; }

    [AddressableAsset(Required = false)]
    public string? ShopSectionImageFrontTV { get; init; }

    public bool ShopSectionImageBlur { get; init; }

    public string? ShopSectionIcon { get; init; }

    public string? ShopSectionCharacter { get; init; }

    public string? ShopSectionHeaderImage { get; init; }

    public string? ShopSectionDividerImage { get; init; }

    public string? ShopSectionDividerAccentImage { get; init; }

    public string? ShopSectionProductsBackgroundImage { get; init; }

    public string? ShopSectionTimerImage { get; init; }

    public string? ShopSectionNavigationBackgroundImage { get; init; }

    [Obsolete("Name a rule by RuleId.")]
    public string? Rule { get; init; }

    [SerialNumberTimestamp]
    [NumberRange(0, 2524600800000)]
    public long StartDate { get; init; }

    [SerialNumberTimestamp]
    [NumberRange(0, 2524600800000)]
    public long EndDate { get; init; }

    /// <summary>The text of the rule, once the document has looked it up.</summary>
    [JsonIgnore]
    public string? AvailabilityRule { get; private set; }

    [JsonIgnore]
    public bool HasAvailabilityRule => !string.IsNullOrEmpty(RuleId);

    [JsonIgnore]
    public bool HasTimedAvailability => StartDate != 0 || EndDate != 0;

    [JsonIgnore]
    public bool HasDividerAccent => !string.IsNullOrEmpty(ShopSectionDividerAccentImage);

    public void SetRule(string? rule) => AvailabilityRule = rule;
}
