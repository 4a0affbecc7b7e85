namespace Corvel.Model.Battle.Entity;

using Corvel.Model.Battle.Ability.TemporaryEffects;
using Corvel.Model.Battle.Damage;
using Corvel.Model.Ged;
using Orlend.Sdk.Math;

/// <summary>A combatant with health, mana and attack: a character or an enemy.</summary>
public abstract class EntityModel : IViewModel, IBattleEntity, IEquatable<EntityModel>
{
    public abstract string LocalId { get; }

    public abstract string Id { get; }

    public abstract int Level { get; protected set; }

    public abstract Rarity Rarity { get; }

    public abstract FactionColor Faction { get; }

    public abstract FixedPoint MaxHealth { get; protected set; }

    /// <summary>The attack before temporary effects.</summary>
    public abstract FixedPoint Attack { get; protected set; }

    public abstract FixedPoint CriticalChance { get; }

    public abstract FixedPoint CriticalMultiplier { get; }

    public abstract int MaxMana { get; protected set; }

    public abstract FixedPoint CurrentHealth { get; protected set; }

    public abstract int CurrentMana { get; protected set; }

    public abstract bool IsDistracting { get; set; }

    public abstract bool IsHiding { get; set; }

    public abstract bool IsAlive { get; }

    public abstract bool CanHaveMana { get; }

    public abstract bool IsFullMana { get; }

    public abstract bool IsEnragingEnemy { get; }

    public abstract FixedPoint CurrentAttack { get; }

    public abstract IEnumerable<string> Tags { get; }

    public abstract ITemporaryEffectController TemporaryEffectController { get; }

    public abstract IEntityTagController EntityTagController { get; }

    public abstract event EventHandler<ResultingDamage>? OnDamageReceived;

    public abstract int GetAttackContextLevel();

    public abstract IDamageComposite CreateDamage(
        IEnvironmentContext environmentContext, IDamageFilterCollection damageFilters, bool useBaseAttackIfNotAlive);

    /// <summary>The damage as it would arrive; changes nothing on the entity.</summary>
    public abstract IDamageComposite CalculateReceivingDamage(
        IDamageComposite damage, IDamageFilterCollection damageFilters);

    public abstract AttackHistory ReceiveDamage(
        IDamageComposite damage, IDamageFilterCollection damageFilters, int matchIndex);

    public abstract TrueDamageHistory ReceiveTrueDamage(FixedPoint damageAmount);

    public abstract HealingHistory DoHealing(FixedPoint healAmount);

    public abstract DefeatEntityReceipt DefeatEntity();

    public abstract ManaAlterationReceipt AlterMana(int manaAlteration, bool alteredByEffect);

    /// <summary>Spends a full bar of mana.</summary>
    public abstract ManaAlterationReceipt ChargeForAbilityExecution();

    public abstract void AddDamageFilter(IDamageFilter filter);

    public abstract void RemoveDamageFilter(IDamageFilter filter);

    public abstract void AddStatFilter(IEntityStatFilter filter);

    public abstract void RemoveStatFilter(IEntityStatFilter filter);

    public bool Equals(EntityModel? other) => other is not null && other.LocalId == LocalId;

    public override bool Equals(object? obj) => obj is EntityModel other && other.GetType() == GetType() && Equals(other);

    public override int GetHashCode() => HashCode.Combine(LocalId);
}
