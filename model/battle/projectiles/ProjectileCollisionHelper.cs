namespace Corvel.Model.Battle.Enemy.ProjectileSimulation;

/// <summary>Lets the projectiles of a cascade hurt the enemies that they touch and give the characters their mana.</summary>
public sealed class ProjectileCollisionHelper
{
    readonly IReadWriteEnemyGrid _enemyGrid;
    readonly IBattleTeamCollisionHandler _collisionHandler;
    readonly IDamageFilterCollection _damageFilters;

    /// <summary>Each projectile gives mana once, however many it hits.</summary>
    readonly List<GemProjectile> _manaGeneratingProjectiles = [];

    public ProjectileCollisionHelper(
        IReadWriteEnemyGrid enemyGrid, IBattleTeamCollisionHandler collisionHandler, IDamageFilterCollection damageFilters)
    {
        enemyGrid.ThrowIfNull(nameof(enemyGrid));
        collisionHandler.ThrowIfNull(nameof(collisionHandler));
        damageFilters.ThrowIfNull(nameof(damageFilters));
        _enemyGrid = enemyGrid;
        _collisionHandler = collisionHandler;
        _damageFilters = damageFilters;
    }

    /// <summary>Forgets which projectiles gave mana.</summary>
    public void Reset() => _manaGeneratingProjectiles.Clear();

    public GemProjectileStepResult ResolveCollision(GemProjectileToEnemiesCollision collision)
    {
        var projectile = collision.GemProjectile;
        var hits = new List<GemProjectileToEnemyCollisionResult>(collision.CollidedEnemyIndices.Count);
        foreach (var enemyIndex in collision.CollidedEnemyIndices)
        {
            if (enemyIndex >= _enemyGrid.Models.Count)
                throw new IndexOutOfRangeException($"EnemyIndex {enemyIndex} is out of bounds {_enemyGrid.Models.Count}");
            var enemy = _enemyGrid.Models[enemyIndex];
            hits.Add(enemy.IsAlive ? enemy.OnGemCollision(projectile, _damageFilters) : CreateMockResult(enemy, projectile));
        }
        return new GemProjectileStepResult(projectile, hits, GiveMana(projectile, collided: true));
    }

    public GemProjectileStepResult ResolveFinished(GemProjectile projectile) =>
        new(projectile, null, GiveMana(projectile, collided: false));

    /// <summary>
    /// An enemy that another gem killed just before is still seen to be hit. The damage is computed in full, because its
    /// critical rolls are draws like all others.
    /// </summary>
    GemProjectileToEnemyCollisionResult CreateMockResult(EnemyBattleModel enemy, GemProjectile projectile)
    {
        var damage = enemy.CalculateReceivingDamage(projectile.Damage!, _damageFilters).Merge();
        damage.SetMatchIndex(projectile.MatchIndex);
        var history = new AttackHistory(enemy.LocalId, damage, enemy.MaxHealth, enemy.MaxHealth, 0, enemy.Faction, default);
        return new GemProjectileToEnemyCollisionResult(history, default, projectile.EmpoweredOrCrackedStatus);
    }

    List<ManaAlterationReceipt>? GiveMana(GemProjectile projectile, bool collided)
    {
        if (_manaGeneratingProjectiles.Contains(projectile)) return null;
        _manaGeneratingProjectiles.Add(projectile);
        return _collisionHandler.OnGemCollision(projectile, collided);
    }
}
