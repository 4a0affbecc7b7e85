namespace Corvel.Model.Battle.Common;

/// <summary>The tuning numbers of battles.</summary>
public interface ICombatMultiplierProvider
{
    FixedPoint GetCascadeMultiplier(int cascadeNumber);

    FixedPoint GetHorizontalMultimatchMultiplier(int numberOfGemsMatched);

    FixedPoint GetVerticalMultimatchMultiplier(int numberOfGemsMatched);

    FixedPoint GetOverlappingMatchMultiplier(int numberOfGemsMatched);

    FixedPoint GetFactionAdvantageMultiplier(FactionColor damageSource, FactionColor damageDestination);

    FixedPoint GetFactionAdvantageMultiplier(FactionAdvantage relation);

    FixedPoint GetTemporaryEffectMultiplier(TemporaryEffectId tempEffectId);

    /// <summary>A variable of the effect: a <see cref="FixedPoint"/>, a whole number or a text.</summary>
    T GetTemporaryEffectVariable<T>(TemporaryEffectId tempEffectId, string variableName);

    int GetCharacterManaPerGem();

    int GetCharacterManaPerMissedGem();

    int GetEnemyManaPerTurn();

    /// <param name="index">Counts the characters of the gem's colour, from 0.</param>
    FixedPoint GetSameFactionGemDamageContributionMultiplier(int index);

    FixedPoint GetEmpoweredGemDamageModifier();

    FixedPoint GetEmpoweredGemManaModifier();

    FixedPoint GetCrackedGemDamageModifier();

    FixedPoint GetCrackedGemManaModifier();

    FixedPoint GetEnragingEnemyOutgoingDamageModifier(int playerTeamLevel, int enemyLevel);

    FixedPoint GetEnragingEnemyIncomingDamageModifier(int playerTeamLevel, int enemyLevel);
}
