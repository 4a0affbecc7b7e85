namespace Corvel.Model.Battle.Enemy;

/// <summary>An enemy summoned in an enraged battle: it dies like any other, and the shared pool feels its wounds.</summary>
public sealed class EnrageBattleSummonEnemyBattleModel : EnemyBattleModel
{
    readonly IEnrageModel _enrageModel;

    public EnrageBattleSummonEnemyBattleModel(
        EnemyInstanceDefinition description,
        BoundingBox boundingBox,
        ICombatMultiplierProvider combatMultiplier,
        IEnrageModel enrageModel)
        : base(description, boundingBox, combatMultiplier, isSummoned: true)
    {
        enrageModel.ThrowIfNull(nameof(enrageModel));
        _enrageModel = enrageModel;
    }

    public override AttackHistory ReceiveDamage(
        IDamageComposite damageComposite, IDamageFilterCollection damageFilters, int matchIndex)
    {
        var history = base.ReceiveDamage(damageComposite, damageFilters, matchIndex);
        return history.CopyWithEnragingHistory(
            _enrageModel.ReceiveDamageFromSummon(history.AppliedDamage.TotalDamage));
    }

    /// <summary>The pool takes only what the summon lost.</summary>
    public override TrueDamageHistory ReceiveTrueDamage(FixedPoint damageAmount)
    {
        var history = base.ReceiveTrueDamage(damageAmount);
        return history.CopyWithEnragingHistory(_enrageModel.ReceiveDamageFromSummon(history.DamageDealt));
    }
}
