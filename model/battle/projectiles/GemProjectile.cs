/*
 * Carries a match from the gem board to the enemies that it hits. The constructor checks the gem
 * counts against each other and fixes everything but the damage, which GemProjectileCreator sets
 * before the flight. While it flies, the collision simulator asks IsValidCollision about each
 * enemy that it overlaps, and the subclass decides there what counts as a hit.
 */
namespace Corvel.Model.Battle.Damage;

/// <summary>Matched gems on their flight into the enemy board, with the damage of the whole team.</summary>
public abstract class GemProjectile : IAttackEntity, IAttack
{
    protected GemProjectile(
        BoundingBox boundingBox,
        FactionColor faction,
        int numberOfMatchedGems,
        ProjectileType projectileType,
        bool destroyOnCollision,
        int matchIndex,
        IReadOnlyList<string> includedGemAbilityOwnerLocalIds,
        int numberOfEmpoweredGems,
        int numberOfCrackedGems)
    {
        if (faction < 0) throw new ArgumentException("Value cannot be negative", nameof(faction));
        numberOfMatchedGems.ThrowIfNotPositive(nameof(numberOfMatchedGems));
        includedGemAbilityOwnerLocalIds.ThrowIfNull(nameof(includedGemAbilityOwnerLocalIds));
        if (includedGemAbilityOwnerLocalIds.Count > numberOfMatchedGems)
        {
            throw new ArgumentException(
                $"Cannot have more GemAbilityOwner local ids ({includedGemAbilityOwnerLocalIds.Count}) "
                + $"than the number of matched gems ({numberOfMatchedGems}) in a projectile!",
                nameof(includedGemAbilityOwnerLocalIds));
        }
        numberOfEmpoweredGems.ThrowIfNegative(nameof(numberOfEmpoweredGems));
        numberOfCrackedGems.ThrowIfNegative(nameof(numberOfCrackedGems));
        // A gem counted as both empowered and cracked takes up two places here. Of 3 matched gems,
        // 2 empowered and 1 cracked pass, while 2 and 2 make 4 and throw.
        if (numberOfEmpoweredGems + numberOfCrackedGems > numberOfMatchedGems)
        {
            throw new ArgumentException(
                $"{nameof(numberOfEmpoweredGems)} + {nameof(numberOfCrackedGems)} "
                + $"({numberOfEmpoweredGems + numberOfCrackedGems}) cannot be higher than "
                + $"{nameof(numberOfMatchedGems)} ({numberOfMatchedGems})");
        }
        BoundingBox = boundingBox;
        Faction = faction;
        NumberOfMatchedGems = numberOfMatchedGems;
        ProjectileType = projectileType;
        DestroyOnCollision = destroyOnCollision;
        MatchIndex = matchIndex;
        // The list is kept, not copied, so the caller must leave it unchanged afterwards.
        IncludedGemAbilityOwnerLocalIds = includedGemAbilityOwnerLocalIds;
        NumberOfEmpoweredGems = numberOfEmpoweredGems;
        NumberOfCrackedGems = numberOfCrackedGems;
    }

    /// <summary>The cells that it covers, in those of the gem board.</summary>
    public BoundingBox BoundingBox { get; }

    /// <summary>Null until <see cref="SetDamage"/>.</summary>
    public IDamageComposite? Damage { get; private set; }

    public FactionColor Faction { get; }

    /// <summary>
    /// The simulator refuses a box of several rows and several columns when this is below 5.
    /// </summary>
    public int NumberOfMatchedGems { get; }

    public ProjectileType ProjectileType { get; }

    /// <summary>
    /// If true, the simulator drops the projectile after the first step with a hit, though that
    /// step may hit several enemies. Otherwise it flies on until its whole box has passed row 0.
    /// </summary>
    public bool DestroyOnCollision { get; }

    public int MatchIndex { get; }

    public IReadOnlyList<string> IncludedGemAbilityOwnerLocalIds { get; }

    public int NumberOfEmpoweredGems { get; }

    public int NumberOfCrackedGems { get; }

    public string? OriginId => null;

    /// <summary>
    /// The larger group decides: 2 empowered against 1 cracked gives Empowered, while 1 against 1,
    /// like 0 against 0, gives None.
    /// </summary>
    public EmpoweredOrCrackedStatus EmpoweredOrCrackedStatus => NumberOfEmpoweredGems.CompareTo(NumberOfCrackedGems) switch
    {
        > 0 => EmpoweredOrCrackedStatus.Empowered,
        < 0 => EmpoweredOrCrackedStatus.Cracked,
        _ => EmpoweredOrCrackedStatus.None,
    };

    /// <summary>
    /// Settled only when the flight is over: a piercing projectile, for one, counts as missed until
    /// IsValidCollision has accepted a box.
    /// </summary>
    public abstract bool IsMissed { get; }

    /// <summary>Whether touching the box counts as a hit; a hit is remembered.</summary>
    public abstract bool IsValidCollision(BoundingBox otherBox);

    /// <summary>
    /// Separate from the constructor because the attack contexts behind the damage refer to the
    /// finished projectile. Like gems of one match may be given the same instance.
    /// </summary>
    public void SetDamage(IDamageComposite damage)
    {
        damage.ThrowIfNull(nameof(damage));
        Damage = damage;
    }

    public bool IncludesGemAbilityOwnerLocalId(string localId) => IncludedGemAbilityOwnerLocalIds.Contains(localId);

    public override string ToString()
    {
        var text = $"[{GetType().Name} {Faction} {ProjectileType}, {nameof(NumberOfEmpoweredGems)}: {NumberOfEmpoweredGems}, "
            + $"{nameof(NumberOfCrackedGems)}: {NumberOfCrackedGems}]";
        return IncludedGemAbilityOwnerLocalIds.Count == 0
            ? text
            : $"{text} {nameof(IncludedGemAbilityOwnerLocalIds)}: {string.Join(", ", IncludedGemAbilityOwnerLocalIds)}";
    }
}
