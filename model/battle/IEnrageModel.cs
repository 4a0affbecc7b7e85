namespace Corvel.Model.Battle;

/// <summary>The health that the enemies of an enraged battle share. Each time it is exhausted they grow stronger.</summary>
public interface IEnrageModel
{
    int CurrentEnragingLevel { get; }

    int TeamBattleLevel { get; }

    IEnumerable<IEnragingBattleEntity> EnragingEnemies { get; }

    FixedPoint GetHealthAtBattleLevel { get; }

    /// <summary>All damage taken, less what was healed.</summary>
    FixedPoint TotalDamage { get; }

    /// <summary>Prepares the pool for a team of this average level.</summary>
    void Init(int battleTeamLevel);

    void LinkEnragingEnemy(IEnragingBattleEntity enemy);

    /// <summary>Adds up the pool once all enemies are linked.</summary>
    void CalculateHealths();

    EnragingHealingHistory ReceiveHealing(FixedPoint healAmount);

    EnragingHistory ReceiveDamage(FixedPoint damageAmount);

    EnragingHistory ReceiveDamageFromSummon(FixedPoint damageAmount);

    void RemoveEntity(IEnragingBattleEntity enemy);
}
