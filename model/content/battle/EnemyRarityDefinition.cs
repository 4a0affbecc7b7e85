namespace Corvel.Model.Ged;

/// <summary>The stats that a rarity adds to enemies.</summary>
[ContentType("Rarities", "Enemies", "{ContentType}", true)]
public sealed class EnemyRarityDefinition : IGameDataEntry
{
    public EnemyRarityDefinition()
    {
    }

    public EnemyRarityDefinition(string id, Rarity rarity, float attackMultiplier, float healthMultiplier)
    {
        Id = id;
        Rarity = rarity;
        AttackMultiplier = attackMultiplier;
        HealthMultiplier = healthMultiplier;
    }

    [Required]
    [StringValidation(@"^\w+$")]
    public string Id { get; init; } = null!;

    public Rarity Rarity { get; init; }

    [NumberRange(0.0, 1000.0)]
    public FixedPoint AttackMultiplier { get; init; }

    [NumberRange(0.0, 1000.0)]
    public FixedPoint HealthMultiplier { get; init; }
}
