namespace Corvel.Model.Battle.Entity;

/// <summary>
/// A combatant as damage, abilities and selectors see it. Relics and special gems are entities too: they act but
/// cannot be hurt.
/// </summary>
public interface IBattleEntity : IAttackEntity
{
    /// <summary>The id of the definition in the content.</summary>
    string Id { get; }

    /// <summary>The id within this battle, by which entities are told apart.</summary>
    string LocalId { get; }

    int Level { get; }

    Rarity Rarity { get; }

    FixedPoint CurrentHealth { get; }

    FixedPoint MaxHealth { get; }

    int CurrentMana { get; }

    int MaxMana { get; }

    bool CanHaveMana { get; }

    /// <summary>The attack with all temporary effects on it.</summary>
    FixedPoint CurrentAttack { get; }

    FixedPoint CriticalChance { get; }

    FixedPoint CriticalMultiplier { get; }

    bool IsAlive { get; }

    bool IsDistracting { get; set; }

    bool IsHiding { get; set; }

    bool IsEnragingEnemy { get; }

    /// <summary>Null for an entity that cannot have tags.</summary>
    IEnumerable<string>? Tags { get; }

    /// <summary>Null for an entity that cannot have temporary effects.</summary>
    ITemporaryEffectController? TemporaryEffectController { get; }

    /// <summary>Null for an entity that cannot have tags.</summary>
    IEntityTagController? EntityTagController { get; }

    /// <summary>The damage of one attack. It holds until the next call.</summary>
    IDamageComposite CreateDamage(
        IEnvironmentContext environmentContext, IDamageFilterCollection damageFilters, bool useBaseAttackIfNotAlive);

    HealingHistory DoHealing(FixedPoint healAmount);

    DefeatEntityReceipt DefeatEntity();

    AttackHistory ReceiveDamage(IDamageComposite damage, IDamageFilterCollection damageFilters, int matchIndex);

    /// <summary>Takes health past all filters.</summary>
    TrueDamageHistory ReceiveTrueDamage(FixedPoint damageAmount);

    void AddDamageFilter(IDamageFilter filter);

    void RemoveDamageFilter(IDamageFilter filter);

    void AddStatFilter(IEntityStatFilter filter);

    void RemoveStatFilter(IEntityStatFilter filter);
}
