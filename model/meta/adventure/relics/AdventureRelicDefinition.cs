namespace Corvel.Model.Adventure;

using Newtonsoft.Json;

/// <summary>A relic that changes the battles of a campaign: a stat, or an ability of its own.</summary>
[ContentType("AdventureRelicDefinition", "Adventure", "{ContentType}", true)]
public sealed class AdventureRelicDefinition : IGameDataEntry, IAbilityOwnerDefinition
{
    readonly Lazy<IReadOnlyDictionary<SlotId, string>> _ownedAbilityNames;

    public AdventureRelicDefinition() =>
        _ownedAbilityNames = new(() => Ged.OwnedAbilityNames.FromSlot(SlotId.Reactive1, AbilityName));

    public AdventureRelicDefinition(
        string id,
        string? name,
        RelicTier relicTier,
        RelicType relicType,
        string condition,
        string? targetValue,
        string expression,
        string abilityName,
        string? artAssetId,
        string? relicNameLocalizationId,
        string? relicDescriptionLocalizationId) : this()
    {
        Id = id;
        Name = name;
        RelicTier = relicTier;
        RelicType = relicType;
        Condition = condition;
        TargetValue = targetValue;
        Expression = expression;
        AbilityName = abilityName;
        ArtAssetId = artAssetId;
        RelicNameLocalizationId = relicNameLocalizationId;
        RelicDescriptionLocalizationId = relicDescriptionLocalizationId;
    }

    public string Id { get; set; } = null!;

    public string? Name { get; set; }

    public RelicTier RelicTier { get; set; }

    public RelicType RelicType { get; set; }

    /// <summary>The rule that decides to what the relic applies.</summary>
    public string? Condition { get; set; } = "";

    /// <summary>The stat that the relic changes: one of damage or, for relics of that type, of a hero.</summary>
    public string? TargetValue { get; set; }

    /// <summary>The rule that gives the stat its new value.</summary>
    public string? Expression { get; set; } = "";

    public string? AbilityName { get; set; } = "";

    public string? ArtAssetId { get; set; }

    public string? RelicNameLocalizationId { get; set; }

    public string? RelicDescriptionLocalizationId { get; set; }

    [JsonIgnore]
    public IReadOnlyDictionary<SlotId, string> OwnedAbilityNames => _ownedAbilityNames.Value;

    public DamageStat GetTargetDamageStat() => ParseTarget<DamageStat>();

    public EntityStat GetTargetEntityStat() => ParseTarget<EntityStat>();

    TStat ParseTarget<TStat>() where TStat : struct, Enum =>
        !string.IsNullOrEmpty(TargetValue) && EnumExtensions.TryParseMember(TargetValue, out TStat stat)
            ? stat
            : throw new InvalidOperationException($"Can't parse a value of type {typeof(TStat).Name} from {TargetValue}.");
}
