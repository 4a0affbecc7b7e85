/*
 * Describes a relic as content gives it: when it applies, to what, which stat it changes and which
 * abilities it brings. The tags and the abilities by slot are worked out from the raw text at the
 * first read and then kept. IsAppliedAt answers for one step of a battle, and ThrowIfInvalid
 * checks the fields that must be filled.
 */
namespace Corvel.Model.Ged;

using Newtonsoft.Json;

/// <summary>A relic that changes the battles of a portal run.</summary>
[ContentType("Relics", "Portal", "{ContentType}", true)]
public sealed class RelicDefinition : IGameDataEntry, IAbilityOwnerDefinition, ITaggable
{
    /// <summary>
    /// Lazy because the init properties are filled only after the constructor has run; parsing
    /// there would see just the defaults.
    /// </summary>
    readonly Lazy<ReadOnlySet<string>> _tags;
    readonly Lazy<IReadOnlyDictionary<SlotId, string>> _ownedAbilityNames;

    public RelicDefinition()
    {
        _tags = new(() => TagParser.ParseTags(TagText).AsReadOnly());
        // The names are passed in order, starting from slot Reactive1, so they must keep their
        // places. The prefix Ged is needed because the property of the same name hides the type.
        _ownedAbilityNames = new(() => Ged.OwnedAbilityNames.FromSlot(SlotId.Reactive1,
            Reactive1AbilityName, Reactive2AbilityName, Reactive3AbilityName, Reactive4AbilityName,
            Reactive5AbilityName, Reactive6AbilityName, Reactive7AbilityName, Reactive8AbilityName,
            Reactive9AbilityName, Reactive10AbilityName));
    }

    [Required]
    public string Id { get; init; } = "";

    /// <summary>Shared by the tiers of a relic.</summary>
    [Required]
    public string Name { get; init; } = "";

    [Required]
    public string Tier { get; init; } = "";

    [Required]
    public string ArtAssetId { get; init; } = "";

    /// <summary>The names of <see cref="RelicApplicationStep"/> members, separated by commas without blanks.</summary>
    [Required]
    public string ApplyAtSteps { get; init; } = "";

    /// <summary>The rule that decides to what the relic applies.</summary>
    public string Condition { get; init; } = "";

    /// <summary>The stat that the relic changes.</summary>
    [Required]
    public string TargetValue { get; init; } = "";

    /// <summary>The rule that gives the stat its new value.</summary>
    public string Expression { get; init; } = "";

    public string Reactive1AbilityName { get; init; } = "";

    public string Reactive2AbilityName { get; init; } = "";

    public string Reactive3AbilityName { get; init; } = "";

    public string Reactive4AbilityName { get; init; } = "";

    public string Reactive5AbilityName { get; init; } = "";

    public string Reactive6AbilityName { get; init; } = "";

    public string Reactive7AbilityName { get; init; } = "";

    public string Reactive8AbilityName { get; init; } = "";

    public string Reactive9AbilityName { get; init; } = "";

    public string Reactive10AbilityName { get; init; } = "";

    [Required]
    public string RelicNameLocalizationId { get; init; } = "";

    [Required]
    public string RelicDescriptionLocalizationId { get; init; } = "";

    /// <summary>
    /// Content calls the raw text Tags, so the parsed set below is ignored by JSON; otherwise both
    /// would claim that name.
    /// </summary>
    [JsonProperty("Tags")]
    public string? TagText { get; init; } = "";

    [JsonIgnore]
    public IReadOnlySet<string> Tags => _tags.Value;

    [JsonIgnore]
    public IReadOnlyDictionary<SlotId, string> OwnedAbilityNames => _ownedAbilityNames.Value;

    /// <summary>
    /// Compares whole names without regard to case: "wavestart,GemAttack" applies at WaveStart, but
    /// " GemAttack" with a leading blank would not match.
    /// </summary>
    public bool IsAppliedAt(RelicApplicationStep query) =>
        ApplyAtSteps.Split(',').Contains(query.ToString(), StringComparer.InvariantCultureIgnoreCase);

    /// <summary>Refuses a relic with a gap, naming the relic and the gap.</summary>
    public void ThrowIfInvalid()
    {
        // Checked first, since the record name in the later messages is built from it.
        Id.ThrowIfNullOrEmpty(nameof(Id));
        var record = $"{nameof(RelicDefinition)} {Id}";
        // The first empty field ends the check. Condition, Expression, the tags and the ability
        // names are not checked, as they may be empty.
        Name.ThrowIfNullOrEmpty(nameof(Name), record);
        Tier.ThrowIfNullOrEmpty(nameof(Tier), record);
        ArtAssetId.ThrowIfNullOrEmpty(nameof(ArtAssetId), record);
        ApplyAtSteps.ThrowIfNullOrEmpty("_applyAtSteps", record);
        TargetValue.ThrowIfNullOrEmpty(nameof(TargetValue), record);
        RelicNameLocalizationId.ThrowIfNullOrEmpty(nameof(RelicNameLocalizationId), record);
        RelicDescriptionLocalizationId.ThrowIfNullOrEmpty(nameof(RelicDescriptionLocalizationId), record);
    }
}
