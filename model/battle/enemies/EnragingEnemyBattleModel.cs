/*
 * Lets the base class work out each hit, then hands the amount to the enrage model and attaches
 * its answer to the history. The stat tables start empty, so CalculateStatsForAllLevels has to run
 * before UpdateStatsToEnrageLevel or any read of a stat at battle level. From then on the enrage
 * level picks the table entry that becomes MaxHealth and Attack. Whether the enemy lives depends
 * on a flag that DefeatEntity clears, not on its health.
 */
namespace Corvel.Model.Battle.Enemy;

/// <summary>
/// An enemy of an enraged battle. Damage goes into the pool that it shares and makes it stronger; it never dies of it.
/// </summary>
public sealed class EnragingEnemyBattleModel : EnemyBattleModel, IEnragingBattleEntity
{
    /// <summary>
    /// Kept apart from CurrentHealth, which can be zero between the base class's subtraction and
    /// the refill that follows it.
    /// </summary>
    bool _isAlive = true;
    FixedPoint[] _healthsAtAnyLevel = [];
    FixedPoint[] _attacksAtAnyLevel = [];
    /// <summary>
    /// The defined values are kept because MaxHealth and Attack are overwritten with each level,
    /// while the tables have to be computed from the start values.
    /// </summary>
    readonly FixedPoint _definedMaxHealth;
    readonly FixedPoint _definedMaxAttackWithEquipment;
    readonly IEnrageModel _enrageModel;

    public EnragingEnemyBattleModel(
        IEnrageModel enrageModel,
        EnemyInstanceDefinition description,
        BoundingBox boundingBox,
        ICombatMultiplierProvider combatMultiplier,
        bool isSummoned)
        : base(description, boundingBox, combatMultiplier, isSummoned)
    {
        enrageModel.ThrowIfNull(nameof(enrageModel));
        _enrageModel = enrageModel;
        _definedMaxHealth = description.MaxHealth;
        _definedMaxAttackWithEquipment = description.MaxAttack;
        // Replaces the level set by the base constructor, so that StatsLevel begins at 0, the
        // first entry of the tables.
        Level = 1;
    }

    public override bool IsAlive => _isAlive;

    public override bool IsEnragingEnemy => true;

    public int EnrageLevel { get; private set; }

    /// <summary>
    /// An index into the tables: level 1 with enrage level 0 gives 0, with enrage level 3 it gives
    /// 3.
    /// </summary>
    public int StatsLevel => Level + EnrageLevel - 1;

    public IReadOnlyCollection<FixedPoint> HealthsAtAnyLevel => _healthsAtAnyLevel;

    public IReadOnlyCollection<FixedPoint> AttacksAtAnyLevel => _attacksAtAnyLevel;

    /// <summary>
    /// With five entries, a stats level of 7 reads index 4. An empty table gives index -1, and the
    /// read throws.
    /// </summary>
    public FixedPoint GetHealthAtBattleLevel => AtStatsLevel(_healthsAtAnyLevel);

    public FixedPoint GetAttackAtBattleLevel => AtStatsLevel(_attacksAtAnyLevel);

    public event Action<EnragingEnemyBattleModel>? OnEnemyDefeated;

    public void CalculateStatsForAllLevels(IEnemyProvider enemyProvider, FixedPoint enragingHealthMultiplier)
    {
        enemyProvider.ThrowIfNull(nameof(enemyProvider));
        enragingHealthMultiplier.ThrowIfNotPositive("healthMultiplier");
        _healthsAtAnyLevel =
            enemyProvider.GetEnragingEnemyHealthsAtEachLevel(_definedMaxHealth, enragingHealthMultiplier, Rarity);
        _attacksAtAnyLevel = enemyProvider.GetTotalAttacksAtEachLevel(_definedMaxAttackWithEquipment, Rarity);
        // The tables must be filled before this call, and health is set after it, since the update
        // changes only the maximum.
        UpdateStatsToEnrageLevel(EnrageLevel);
        CurrentHealth = MaxHealth;
    }

    /// <summary>Leaves the current health as it is.</summary>
    public void UpdateStatsToEnrageLevel(int newLevel)
    {
        EnrageLevel = newLevel;
        MaxHealth = GetHealthAtBattleLevel;
        Attack = GetAttackAtBattleLevel;
    }

    public override int GetAttackContextLevel() => EnrageLevel + Level;

    public override AttackHistory ReceiveDamage(
        IDamageComposite damageComposite, IDamageFilterCollection damageFilters, int matchIndex)
    {
        var history = base.ReceiveDamage(damageComposite, damageFilters, matchIndex);
        // MaxHealth is read for the refill only after this call, so a level change made during it
        // already counts.
        history = history.CopyWithEnragingHistory(_enrageModel.ReceiveDamage(history.AppliedDamage.TotalDamage));
        if (history.Alive) return history;
        CurrentHealth = MaxHealth;
        return history.CopyWithNewHealth(MaxHealth, MaxHealth, MaxHealth);
    }

    /// <summary>The pool takes all of the damage, also what this enemy's own health did not cover.</summary>
    public override TrueDamageHistory ReceiveTrueDamage(FixedPoint damageAmount)
    {
        var history = base.ReceiveTrueDamage(damageAmount);
        // With 30 health left, a hit of 100 costs this enemy 30, but the pool is given 100.
        history = history.CopyWithEnragingHistory(_enrageModel.ReceiveDamage(damageAmount));
        if (history.Alive) return history;
        CurrentHealth = MaxHealth;
        return history.CopyWithNewHealth(MaxHealth, MaxHealth, MaxHealth);
    }

    public override HealingHistory DoHealing(FixedPoint healAmount)
    {
        var history = base.DoHealing(healAmount);
        return history.CopyWithEnragingHealingHistory(_enrageModel.ReceiveHealing(history.HealingDealt));
    }

    /// <summary>The only way for it to go; the last one of the pool has to stay.</summary>
    public override DefeatEntityReceipt DefeatEntity()
    {
        // Comes first, so that an exception from the pool leaves this enemy's health and flag
        // untouched.
        _enrageModel.RemoveEntity(this);
        var receipt = base.DefeatEntity();
        // Cleared only after the base method, which refuses a dead combatant, and before the
        // event, so that handlers see the enemy as dead.
        _isAlive = false;
        OnEnemyDefeated?.Invoke(this);
        return receipt;
    }

    /// <summary>Levels past the last known one are like that one.</summary>
    FixedPoint AtStatsLevel(FixedPoint[] stats) => stats[System.Math.Min(StatsLevel, stats.Length - 1)];
}
