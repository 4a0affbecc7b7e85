/*
 * Holds the facts of one attack that damage entries refer to: environment, attacker, target, kind
 * and gem counts. A new or restarted context has the type Unknown; SetEnemyDirectAttackInfo or
 * SetGemCascadeInfo then fixes the kind, and both refuse to replace a different one. The object is
 * mutable and shared by reference, so a change reaches everyone who holds it, while CloneFor gives
 * an attacker a context of its own.
 */
namespace Corvel.Model.Battle.Damage;

public sealed class AttackContext(
    IEnvironmentContext environment, IAttackEntity attackEntity, FixedPoint attackPower, int attackLevel) : IAttackContext
{
    public IEnvironmentContext Environment { get; private set; } = environment;

    public IAttackEntity AttackEntity { get; set; } = attackEntity;

    public IBattleEntity? TargetEntity { get; set; }

    public AttackType AttackType { get; set; }

    public ProjectileType ProjectileType { get; set; }

    public MatchType MatchType { get; set; }

    public int MatchedGems { get; set; }

    public int EmpoweredGems { get; set; }

    public int CrackedGems { get; set; }

    public FixedPoint AttackPower { get; set; } = attackPower;

    public int AttackLevel { get; set; } = attackLevel;

    /// <summary>Forgets the last attack and begins another.</summary>
    internal void Restart(IEnvironmentContext environment, IAttackEntity attackEntity, FixedPoint attackPower, int attackLevel)
    {
        Environment = environment;
        AttackEntity = attackEntity;
        TargetEntity = null;
        // Back to Unknown, or the next attack could not be of another kind: after a Gem attack,
        // SetEnemyDirectAttackInfo would throw.
        AttackType = AttackType.Unknown;
        ProjectileType = ProjectileType.Default;
        MatchType = MatchType.Horizontal;
        (MatchedGems, EmpoweredGems, CrackedGems) = (0, 0, 0);
        AttackPower = attackPower;
        AttackLevel = attackLevel;
    }

    public void SetEnemyDirectAttackInfo()
    {
        ThrowIfOtherAttackType(AttackType.EnemyDirect);
        AttackType = AttackType.EnemyDirect;
    }

    public void SetGemCascadeInfo(
        IAttackEntity attackEntity,
        ProjectileType projectileType,
        MatchType matchType,
        int matchedGems,
        int empoweredGems,
        int crackedGems)
    {
        // The checks come before the first assignment, so a refused call leaves the context as it
        // was. At least one matched gem is required; the empowered and cracked counts may be zero.
        ThrowIfOtherAttackType(AttackType.Gem);
        matchedGems.ThrowIfNotPositive(nameof(matchedGems));
        empoweredGems.ThrowIfNegative(nameof(empoweredGems));
        crackedGems.ThrowIfNegative(nameof(crackedGems));
        AttackType = AttackType.Gem;
        AttackEntity = attackEntity;
        ProjectileType = projectileType;
        MatchType = matchType;
        MatchedGems = matchedGems;
        EmpoweredGems = empoweredGems;
        CrackedGems = crackedGems;
    }

    public IAttackContext CloneFor(IAttackEntity attackEntity)
    {
        // Shallow: the numbers are copied, while the environment and the target stay the same
        // objects. A later SetTarget on the clone doesn't reach this context.
        var clone = (AttackContext)MemberwiseClone();
        clone.AttackEntity = attackEntity;
        return clone;
    }

    public void SetTarget(IBattleEntity? targetEntity) => TargetEntity = targetEntity;

    public override string ToString() =>
        $"[{AttackEntity}, {nameof(AttackType)}: {AttackType}, {nameof(MatchType)}: {MatchType}, "
        + $"{nameof(MatchedGems)}: {MatchedGems}, {nameof(EmpoweredGems)}: {EmpoweredGems}, {nameof(CrackedGems)}: {CrackedGems}]";

    /// <summary>
    /// Passes for Unknown and for a repeat of the same type, so gem info may be set again with new
    /// counts.
    /// </summary>
    void ThrowIfOtherAttackType(AttackType type)
    {
        if (AttackType != AttackType.Unknown && AttackType != type)
            throw new InvalidOperationException($"The attack type has already been set to {AttackType}");
    }
}
