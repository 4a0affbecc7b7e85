/*
 * Holds the plain values from which EnemyGridBuilder can rebuild an enemy: definition id, row and
 * column lead back to its entry in the wave, or to a new instance if it was summoned, and the
 * state itself then goes to the enemy's model.
 */
namespace Corvel.Model.Battle.Enemy;

using Newtonsoft.Json;

/// <summary>What is saved of one enemy, so that a later battle can go on with it.</summary>
public sealed class EnemyBattleModelState
{
    /// <summary>
    /// Json.NET prefers this public constructor and fills the setters afterwards, so a loaded state
    /// skips the checks of the other one.
    /// </summary>
    public EnemyBattleModelState()
    {
    }

    public EnemyBattleModelState(
        string localId,
        FixedPoint currentHealth,
        int currentMana,
        int currentActionTimer,
        string definitionId,
        int entityDefinitionRow,
        int entityDefinitionColumn,
        int level,
        Rarity rarity,
        bool isObjective,
        bool isSummoned)
    {
        // Zero passes both checks, so a dead enemy with no mana can still be saved.
        currentHealth.ThrowIfNegative(nameof(currentHealth));
        currentMana.ThrowIfNegative(nameof(currentMana));
        DefinitionId = definitionId;
        LocalId = localId;
        CurrentHealth = currentHealth;
        CurrentMana = currentMana;
        CurrentActionTimer = currentActionTimer;
        EntityDefinitionRow = entityDefinitionRow;
        EntityDefinitionColumn = entityDefinitionColumn;
        Level = level;
        Rarity = rarity;
        IsObjective = isObjective;
        IsSummoned = isSummoned;
    }

    public string DefinitionId { get; set; } = "";

    public string LocalId { get; set; } = "";

    public FixedPoint CurrentHealth { get; set; }

    public int CurrentMana { get; set; }

    public int CurrentActionTimer { get; set; }

    public int EntityDefinitionRow { get; set; }

    public int EntityDefinitionColumn { get; set; }

    public int Level { get; set; }

    public Rarity Rarity { get; set; }

    public bool IsObjective { get; set; }

    public bool IsSummoned { get; set; }

    /// <summary>
    /// Worked out from the health on each call and kept out of the JSON, so the two can't disagree.
    /// </summary>
    [JsonIgnore]
    public bool IsAlive => CurrentHealth > 0;

    /// <summary>
    /// A null state counts as dead.
    /// </summary>
    public static bool EnemyIsAlive(EnemyBattleModelState? state) => state is { IsAlive: true };

    public override string ToString() =>
        $"{nameof(EnemyBattleModelState)}: {nameof(LocalId)} {LocalId}, {nameof(DefinitionId)} {DefinitionId}, "
        + $"{nameof(CurrentHealth)} {CurrentHealth}, {nameof(CurrentMana)} {CurrentMana}, "
        + $"{nameof(EntityDefinitionRow)} {EntityDefinitionRow}, {nameof(EntityDefinitionColumn)} {EntityDefinitionColumn}";
}
