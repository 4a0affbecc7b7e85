/*
 * Lets something without a body act as an IBattleEntity, so that it can be the source of
 * abilities. Its stats are constants, its optional parts are null, and the methods that would act
 * on a body throw what HasNoBody creates. Subclasses pass in the ids and supply Faction.
 */
namespace Corvel.Model.Battle.Ability;

/// <summary>
/// An entity that has abilities but no body: it always lives, so that its reactions run, and whatever would hurt, heal
/// or change it is an error of the content.
/// </summary>
public abstract class AbilityOwner(string id, string localId) : IBattleEntity
{
    public string Id { get; } = id;

    public string LocalId { get; } = localId;

    public int Level => 1;

    public Rarity Rarity => Rarity.None;

    public abstract FactionColor Faction { get; }

    public FixedPoint CurrentHealth => 0;

    /// <summary>
    /// Not 0, so that the share of health left, 0 / 1, comes out as 0 instead of dividing by zero.
    /// </summary>
    public FixedPoint MaxHealth => 1;

    public int CurrentMana => 0;

    public int MaxMana => 0;

    public bool CanHaveMana => false;

    public FixedPoint CurrentAttack => 0;

    public FixedPoint CriticalChance => 0;

    public FixedPoint CriticalMultiplier => 0;

    /// <summary>
    /// Independent of CurrentHealth, which is 0: code that judged life by health would take this
    /// owner for dead.
    /// </summary>
    public bool IsAlive => true;

    public bool IsDistracting { get; set; }

    public bool IsHiding { get; set; }

    public bool IsEnragingEnemy => false;

    public IEnumerable<string>? Tags => null;

    /// <summary>
    /// Readers have to allow for null; EntityExpressionFilter uses neutral values then.
    /// </summary>
    public ITemporaryEffectController? TemporaryEffectController => null;

    public IEntityTagController? EntityTagController => null;

    public IDamageComposite CreateDamage(
        IEnvironmentContext environmentContext, IDamageFilterCollection damageFilters, bool useBaseAttackIfNotAlive) =>
        throw HasNoBody();

    public HealingHistory DoHealing(FixedPoint healAmount) => throw HasNoBody();

    public DefeatEntityReceipt DefeatEntity() => throw HasNoBody();

    public AttackHistory ReceiveDamage(IDamageComposite damage, IDamageFilterCollection damageFilters, int matchIndex) =>
        throw HasNoBody();

    public TrueDamageHistory ReceiveTrueDamage(FixedPoint damageAmount) => throw HasNoBody();

    public void AddDamageFilter(IDamageFilter filter) => throw HasNoBody();

    public void RemoveDamageFilter(IDamageFilter filter) => throw HasNoBody();

    public void AddStatFilter(IEntityStatFilter filter) => throw HasNoBody();

    public void RemoveStatFilter(IEntityStatFilter filter) => throw HasNoBody();

    public override string ToString() => $"{GetType().Name} {LocalId}";

    /// <summary>
    /// Returns the exception instead of throwing it, so that callers with different return types
    /// can use a throw expression. The message names the runtime type and LocalId through ToString.
    /// </summary>
    NotImplementedException HasNoBody() => new($"{this} has no body: it cannot attack, be hurt, be healed or be changed.");
}
