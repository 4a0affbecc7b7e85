namespace Corvel.Model.Ged;

using Newtonsoft.Json;

/// <summary>Fetches a bundle of art before the player needs it.</summary>
[ContentType("AddressbleBundleRule", "Assets", "{ContentType}", true)]
[View("Addressable bundle rules", [nameof(Id)])]
public sealed class AddressableBundleLoadDefinition : IGameDataEntry, IEventRuleDefinition
{
    readonly Lazy<ReadOnlySet<string>> _ruleTags;

    public AddressableBundleLoadDefinition() => _ruleTags = new(() => TagParser.ParseTags(TagText).AsReadOnly());

    [Required]
    [StringValidation(@"^\w+$")]
    public string Id { get; init; } = null!;

    public GameEvent RuleEvent { get; init; }

    /// <summary>When it holds at the start of the game, the bundle is fetched at once.</summary>
    public string? AssetLoadRule { get; init; }

    /// <summary>When it holds at the event, the bundle is fetched unless it is there already.</summary>
    public string? RequireAssetLoadRule { get; init; }

    public string? BundleId { get; init; }

    [JsonProperty("RuleTags")]
    public string? TagText { get; init; }

    [JsonIgnore]
    public ReadOnlySet<string> RuleTags => _ruleTags.Value;
}
