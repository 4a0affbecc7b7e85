/*
 * Holds a rule text with its game event and tags, and passes the same text on as AvailabilityRule,
 * so an empty rule means that no availability rule exists.
 */
namespace Corvel.Model.Ged.Shop;

using Newtonsoft.Json;

/// <summary>A rule that products and sections of the shop share.</summary>
[ContentType("Shop Rule", "Shop", "{ContentType}", true)]
public sealed class ShopRuleDefinition : IGameDataEntry, IEventRuleDefinition, IRuleAvailabilityDefinition
{
    readonly Lazy<ReadOnlySet<string>> _ruleTags;

    /// <summary>
    /// Parsing waits for the first read of RuleTags, because an initialiser sets TagText only after
    /// the constructor has run; later reads reuse the set.
    /// </summary>
    public ShopRuleDefinition() => _ruleTags = new(() => TagParser.ParseTags(TagText).AsReadOnly());

    public ShopRuleDefinition(string shopRuleId, string? rule, GameEvent gameEvent) : this()
    {
        Id = shopRuleId;
        Rule = rule;
        RuleEvent = gameEvent;
    }

    public string Id { get; init; } = null!;

    public GameEvent RuleEvent { get; init; }

    [JsonProperty("RuleTags")]
    public string? TagText { get; init; } = "";

    public string? Rule { get; init; }

    [JsonIgnore]
    public ReadOnlySet<string> RuleTags => _ruleTags.Value;

    [JsonIgnore]
    public string? AvailabilityRule => Rule;

    [JsonIgnore]
    public bool HasAvailabilityRule => !string.IsNullOrEmpty(Rule);
}
