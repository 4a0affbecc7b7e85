namespace Corvel.Model.Ged;

/// <summary>Finds enemies and computes their stats.</summary>
public interface IEnemyProvider
{
    IReadOnlyCollection<EnemyDefinition> Definitions { get; }

    EnemyDefinition GetDefinition(string id);

    EnemyDefinition? FindDefinition(string id);

    bool ContainsDefinition(string id);

    /// <summary>The enemies that carry all the tags.</summary>
    IEnumerable<EnemyDefinition> GetDefinitionsWithTags(IReadOnlySet<string> tags);

    EnemyLevelDefinition GetLevelDefinition(int level);

    FixedPoint GetTotalHealth(EnemyInstanceDefinition enemy);

    FixedPoint GetTotalAttack(EnemyInstanceDefinition enemy);

    /// <summary>The attack at every level of the table, from level 1 on.</summary>
    FixedPoint[] GetTotalAttacksAtEachLevel(FixedPoint baseAttack, Rarity rarity);

    /// <summary>The health of an enraging enemy at every level of the table, from level 1 on.</summary>
    FixedPoint[] GetEnragingEnemyHealthsAtEachLevel(
        FixedPoint definedHealth, FixedPoint enragingHealthMultiplier, Rarity rarity);
}
