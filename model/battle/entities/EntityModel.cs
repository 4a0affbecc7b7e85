/*
 * Holds the state that characters and enemies have in common and turns attacks into lost health.
 * CreateDamage builds the damage from the attacker's current stats and runs it through the filters
 * of the source side; ReceiveDamage on the target applies the filters of the target side, merges
 * the entries and subtracts the total. The public methods that change health, mana or filters
 * refuse a dead combatant, so the order of calls around a death matters. Equality and hash code
 * rest on LocalId, not on the definition's Id, so two enemies of one kind stay distinct.
 */
namespace Corvel.Model.Battle.Entity;

/// <summary>A combatant with health, mana and attack: a character or an enemy.</summary>
public abstract class EntityModel : IViewModel, IBattleEntity, IEquatable<EntityModel>
{
    readonly int _hashCode;
    int _currentMana;
    readonly TemporaryEffectController _temporaryEffectController;
    readonly DamageFilterCollection _selfFilters = new();
    readonly List<IEntityStatFilter> _statFilters = [];
    readonly EntityTagController _tagController;
    /// <summary>
    /// One draft, made on first use and rewritten by each CreateDamage call; a caller must be done
    /// with the earlier damage before asking for more.
    /// </summary>
    DamageDraft? _damage;

    protected EntityModel(EntityDefinition definition) : this(definition, LocalIds.New(definition.Id))
    {
    }

    protected EntityModel(EntityDefinition definition, string localId)
    {
        definition.ThrowIfInvalid();
        LocalId = localId;
        // Computed once, as LocalId cannot change. HashCode.Combine is seeded per process, so this
        // value must not be saved or compared between runs.
        _hashCode = HashCode.Combine(localId);
        Id = definition.Id;
        Level = definition.Level;
        Rarity = definition.Rarity;
        Faction = definition.Faction;
        MaxHealth = definition.MaxHealth;
        Attack = definition.Attack;
        CriticalChance = definition.CriticalChance;
        CriticalMultiplier = definition.CriticalMultiplier;
        MaxMana = definition.MaxMana;
        // A combatant starts at full health. Later writes to MaxHealth do not move the current
        // health along.
        CurrentHealth = MaxHealth;
        // The controller receives this combatant before its constructor has ended: the stats are
        // set by now, the tag controller is not.
        _temporaryEffectController = new TemporaryEffectController(this);
        _tagController = new EntityTagController(definition.Tags);
    }

    public string LocalId { get; }

    public string Id { get; }

    public int Level { get; internal set; }

    public Rarity Rarity { get; }

    public FactionColor Faction { get; internal set; }

    public FixedPoint MaxHealth { get; internal set; }

    /// <summary>The attack before temporary effects.</summary>
    public FixedPoint Attack { get; internal set; }

    public FixedPoint CriticalChance { get; internal set; }

    public FixedPoint CriticalMultiplier { get; internal set; }

    /// <summary>0 for a combatant without mana.</summary>
    public int MaxMana { get; }

    public FixedPoint CurrentHealth { get; internal set; }

    public int CurrentMana
    {
        get => _currentMana;
        // Keeps mana within 0 and MaxMana, so a combatant without mana stays at 0 whatever is
        // written.
        protected set => _currentMana = System.Math.Max(System.Math.Min(value, MaxMana), 0);
    }

    public bool IsDistracting { get; set; }

    public bool IsHiding { get; set; }

    /// <summary>
    /// Overridable, because an enraging enemy lives on when its own health runs out.
    /// </summary>
    public virtual bool IsAlive => CurrentHealth > 0;

    public bool CanHaveMana => MaxMana > 0;

    /// <summary>
    /// Without the first test a combatant without mana would count as full, since 0 &gt;= 0.
    /// </summary>
    public bool IsFullMana => CanHaveMana && CurrentMana >= MaxMana;

    public virtual bool IsEnragingEnemy => false;

    public FixedPoint CurrentAttack => CalculateCurrentStat(EntityStat.Attack, Attack);

    public IEnumerable<string> Tags => _tagController.BattleTags;

    public ITemporaryEffectController TemporaryEffectController => _temporaryEffectController;

    public IEntityTagController EntityTagController => _tagController;

    public event EventHandler<ResultingDamage>? OnDamageReceived;

    /// <summary>The level that counts when this combatant deals damage.</summary>
    public virtual int GetAttackContextLevel() => Level;

    public IDamageComposite CreateDamage(
        IEnvironmentContext environmentContext, IDamageFilterCollection damageFilters, bool useBaseAttackIfNotAlive)
    {
        environmentContext.ThrowIfNull(nameof(environmentContext));
        damageFilters.ThrowIfNull(nameof(damageFilters));
        var attackPower = CurrentAttack;
        // With an attack of 100 and a filter of +0.2, the attack power is 120. A dead attacker
        // with the flag set gets 100 as base damage, while the attack power passed along stays
        // 120.
        var baseDamage = useBaseAttackIfNotAlive && !IsAlive ? Attack : attackPower;
        var damage = (_damage ??= new DamageDraft(environmentContext, this)).Write(environmentContext, this, attackPower, baseDamage);
        // The filters passed in run first and this combatant's own filters work on their result,
        // both in the phase of the source.
        return _selfFilters.Apply(
            damageFilters.Apply(damage, DamagePipelinePhase.SourceCharacter), DamagePipelinePhase.SourceCharacter);
    }

    /// <summary>The damage as it would arrive, but for this combatant's own filters; it changes nothing here.</summary>
    public IDamageComposite CalculateReceivingDamage(IDamageComposite damage, IDamageFilterCollection damageFilters)
    {
        // The target is written into the attack contexts before the filters run, so that they can
        // read it. The damage object keeps that mark even when the call was only a preview.
        var entries = damage.DamageEntries;
        for (var i = 0; i < entries.Count; i++)
            entries[i].AttackContext.SetTarget(this);
        return damageFilters.Apply(damage, DamagePipelinePhase.TargetTeam, DamagePipelinePhase.TargetCharacter);
    }

    public virtual AttackHistory ReceiveDamage(
        IDamageComposite damageComposite, IDamageFilterCollection damageFilters, int matchIndex)
    {
        damageComposite.ThrowIfNull(nameof(damageComposite));
        damageFilters.ThrowIfNull(nameof(damageFilters));
        this.ThrowIfDead();
        // This combatant's own filters come last, after those of its team, and see the damage
        // already altered by them.
        var received = _selfFilters.Apply(
            CalculateReceivingDamage(damageComposite, damageFilters), DamagePipelinePhase.TargetCharacter);
        var damage = received.Merge();
        damage.SetMatchIndex(matchIndex);

        var startingHealth = CurrentHealth;
        // Health stops at zero: a total of 80 against 50 health leaves 0, while the event and the
        // history still receive the full damage of 80.
        CurrentHealth = FixedPoint.Max(0, startingHealth - damage.TotalDamage);
        OnDamageReceived?.Invoke(this, damage);
        return new AttackHistory(LocalId, damage, MaxHealth, startingHealth, CurrentHealth, Faction, default);
    }

    public virtual TrueDamageHistory ReceiveTrueDamage(FixedPoint damageAmount)
    {
        damageAmount.ThrowIfNegative(nameof(damageAmount));
        this.ThrowIfDead();
        var startingHealth = CurrentHealth;
        OnDamageReceived?.Invoke(this, new ResultingDamage(FactionColor.R, damageAmount, isCritical: false, null));
        // Here the history gets the health really lost: 80 against 50 health is reported as 50.
        CurrentHealth = FixedPoint.Max(startingHealth - damageAmount, 0);
        return new TrueDamageHistory(
            LocalId, startingHealth - CurrentHealth, MaxHealth, startingHealth, CurrentHealth, default);
    }

    public virtual HealingHistory DoHealing(FixedPoint healAmount)
    {
        healAmount.ThrowIfNegative(nameof(healAmount));
        this.ThrowIfDead();
        var before = CurrentHealth;
        CurrentHealth = FixedPoint.Min(CurrentHealth + healAmount, MaxHealth);
        // The history carries both amounts: healing 30 at 90 of 100 health passes on 30 as the
        // heal amount and 10 as HealthRestored.
        return new HealingHistory(LocalId, MaxHealth, healAmount, CurrentHealth, default) { HealthRestored = CurrentHealth - before };
    }

    public virtual DefeatEntityReceipt DefeatEntity()
    {
        // Defeating twice throws. The health goes to zero directly, without filters and without
        // raising OnDamageReceived.
        this.ThrowIfDead();
        CurrentHealth = 0;
        return new DefeatEntityReceipt(LocalId);
    }

    /// <summary>The receipt is empty for a combatant without mana.</summary>
    public virtual ManaAlterationReceipt AlterMana(int manaAlteration, bool alteredByEffect)
    {
        this.ThrowIfDead();
        if (!CanHaveMana) return default;
        var manaBefore = CurrentMana;
        // The sum is made in long, because 5 plus int.MaxValue would wrap to a negative int and be
        // clamped to 0 instead of MaxMana.
        CurrentMana = (int)System.Math.Clamp((long)manaBefore + manaAlteration, 0, MaxMana);
        // Reports the change that took place, not the one asked for: +30 at 80 of 100 mana is
        // given as 20.
        return new ManaAlterationReceipt(
            LocalId, CurrentMana - manaBefore, CurrentMana, IsFullMana, alteredByEffect, intendsToUseAbility: false);
    }

    /// <summary>Spends a full bar of mana.</summary>
    public ManaAlterationReceipt ChargeForAbilityExecution()
    {
        this.ThrowIfDead();
        // This also stops a combatant without mana, whose IsFullMana is false.
        if (!IsFullMana) throw new InvalidOperationException("Can't execute the ability when mana is not full");
        return AlterMana(-MaxMana, alteredByEffect: false);
    }

    public void AddDamageFilter(IDamageFilter filter)
    {
        filter.ThrowIfNull(nameof(filter));
        this.ThrowIfDead();
        _selfFilters.Add(filter);
    }

    public void RemoveDamageFilter(IDamageFilter filter)
    {
        // Removal needs a living combatant just as adding does, so a filter has to come off before
        // death.
        filter.ThrowIfNull(nameof(filter));
        this.ThrowIfDead();
        _selfFilters.Remove(filter);
    }

    public void AddStatFilter(IEntityStatFilter filter)
    {
        filter.ThrowIfNull(nameof(filter));
        this.ThrowIfDead();
        _statFilters.Add(filter);
    }

    public void RemoveStatFilter(IEntityStatFilter filter)
    {
        filter.ThrowIfNull(nameof(filter));
        this.ThrowIfDead();
        _statFilters.Remove(filter);
    }

    public bool Equals(EntityModel? other) => other is not null && other.LocalId == LocalId;

    public override bool Equals(object? obj) => obj is EntityModel other && other.GetType() == GetType() && Equals(other);

    public override int GetHashCode() => _hashCode;

    /// <summary>Puts the temporary effects in order again that stopped when this combatant died.</summary>
    /// <param name="listenersAreLost">Its reactions were taken off while it was dead.</param>
    internal void ResumeTemporaryEffects(IAbilityAnimationQueue animationQueue, bool listenersAreLost) =>
        _temporaryEffectController.Resume(animationQueue, listenersAreLost);

    /// <summary>Every filter sees the base value, so their multipliers add up.</summary>
    FixedPoint CalculateCurrentStat(EntityStat stat, FixedPoint baseValue)
    {
        // A base of 100 with multipliers 0.2 and -0.5 gives 100 + 20 - 50 = 70; applying them one
        // after another would give 60. The order of the filters therefore does not matter.
        var value = baseValue;
        for (var i = 0; i < _statFilters.Count; i++)
        {
            if (_statFilters[i].AppliesTo(stat)) value += _statFilters[i].Apply(baseValue);
        }
        return value;
    }
}
