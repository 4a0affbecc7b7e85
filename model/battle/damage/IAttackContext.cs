namespace Corvel.Model.Battle.Damage;

/// <summary>Who attacks whom, and with what. A damage entry shares its context with all its clones.</summary>
public interface IAttackContext
{
    IEnvironmentContext Environment { get; }

    /// <summary>The attacking combatant, or the projectile of a gem attack.</summary>
    IAttackEntity AttackEntity { get; }

    /// <summary>Set at each hit; null before the first one.</summary>
    IBattleEntity? TargetEntity { get; }

    ProjectileType ProjectileType { get; }

    MatchType MatchType { get; }

    AttackType AttackType { get; }

    int MatchedGems { get; }

    int EmpoweredGems { get; }

    int CrackedGems { get; }

    FixedPoint AttackPower { get; }

    int AttackLevel { get; }

    void SetEnemyDirectAttackInfo();

    void SetGemCascadeInfo(
        IAttackEntity attackEntity,
        ProjectileType projectileType,
        MatchType matchType,
        int matchedGems,
        int empoweredGems,
        int crackedGems);

    IAttackContext CloneFor(IAttackEntity attackEntity);

    void SetTarget(IBattleEntity? targetEntity);
}
