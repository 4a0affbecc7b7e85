namespace Corvel.Model.Ged;

using System.Globalization;
using Newtonsoft.Json;

/// <summary>What an enemy gains with one level.</summary>
[ContentType("Levels", "Enemies", "{ContentType}", true)]
[View("Enemy levels", [nameof(Level)])]
public sealed class EnemyLevelDefinition : IGameDataEntry
{
    public EnemyLevelDefinition()
    {
    }

    public EnemyLevelDefinition(int level, float attackMultiplier, float healthMultiplier)
    {
        Id = level.ToString(CultureInfo.InvariantCulture);
        AttackMultiplier = attackMultiplier;
        HealthMultiplier = healthMultiplier;
    }

    /// <summary>The level as text.</summary>
    public string Id { get; init; } = null!;

    [JsonIgnore]
    [NumberRange(0, 5000)]
    public int Level => int.Parse(Id, CultureInfo.InvariantCulture);

    public FixedPoint AttackMultiplier { get; init; }

    public FixedPoint HealthMultiplier { get; init; }
}
