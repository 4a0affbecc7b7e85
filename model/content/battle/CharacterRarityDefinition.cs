namespace Corvel.Model.Ged;

using Newtonsoft.Json;

/// <summary>What a rarity means for characters: the highest level, the stats it adds and the way out of it.</summary>
[ContentType("Rarities", "Characters", "{ContentType}", true)]
public sealed class CharacterRarityDefinition : IGameDataEntry
{
    public CharacterRarityDefinition()
    {
    }

    public CharacterRarityDefinition(
        string id,
        Rarity rarity,
        IReadOnlyList<RarityCost> rarityCost,
        float attackMultiplier,
        float healthMultiplier,
        string? note,
        int maxLevel)
    {
        Id = id;
        Rarity = rarity;
        RarityCost = rarityCost;
        AttackMultiplier = attackMultiplier;
        HealthMultiplier = healthMultiplier;
        Note = note;
        MaxLevel = maxLevel;
    }

    [Required]
    [StringValidation(@"^\w+$")]
    public string Id { get; init; } = null!;

    public Rarity Rarity { get; init; }

    [NumberRange(0, 4000)]
    public int MaxLevel { get; init; }

    public AutoPromotionStrategy AutoPromotionStrategy { get; init; }

    /// <summary>The characters that a promotion from this rarity to the next one uses up.</summary>
    [JsonConverter(typeof(NestedJsonConverter))]
    public IReadOnlyList<RarityCost>? RarityCost { get; init; }

    [NumberRange(0.0, 1000.0)]
    public FixedPoint AttackMultiplier { get; init; }

    [NumberRange(0.0, 1000.0)]
    public FixedPoint HealthMultiplier { get; init; }

    /// <summary>For the authors of the content; the game does not show it.</summary>
    public string? Note { get; init; }

    public string? PortraitFrameAssetId { get; init; }

    public string FramePrefabAssetId => "RarityFrames/" + PortraitFrameAssetId;

    public string RosterRaritySimplePrefabDefinition => FramePrefabAssetId + "_Simple";

    public string RosterRarityFramePrefabDefinition => FramePrefabAssetId + "_Small";

    public string CombatRarityFramePrefabDefinition => FramePrefabAssetId + "_Large";
}
