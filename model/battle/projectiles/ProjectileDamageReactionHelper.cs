/*
 * Turns the hits of one row into damage reactions, grouped by enemy instead of by gem.
 * TriggerReactions first lists the ids of the enemies hit, then collects for each of them its
 * attacks and the characters of the attacking colours, and hands these to the reaction system. The
 * two list fields are working space that is refilled on the way, so TriggerReactions must not be
 * entered again on the same instance while it still runs.
 */
namespace Corvel.Model.Battle.Enemy.ProjectileSimulation;

using System.Runtime.InteropServices;

/// <summary>Lets abilities answer the hits of one row: once for each enemy, whatever the number of gems that hit it.</summary>
public sealed class ProjectileDamageReactionHelper
{
    readonly IReadWriteEnemyGrid _enemyGrid;
    readonly IBattleTeamCollisionHandler _collisionHandler;
    readonly IReactionSystem _reactionSystem;
    readonly List<string> _hitEnemyIds = [];
    /// <summary>
    /// Holds the attacks on one enemy at a time. The evaluator is built from this same list, and
    /// the next enemy's turn clears it.
    /// </summary>
    readonly List<ProjectileAttack> _attacksOnEnemy = [];

    public ProjectileDamageReactionHelper(
        IReadWriteEnemyGrid enemyGrid, IBattleTeamCollisionHandler collisionHandler, IReactionSystem reactionSystem)
    {
        enemyGrid.ThrowIfNull(nameof(enemyGrid));
        collisionHandler.ThrowIfNull(nameof(collisionHandler));
        reactionSystem.ThrowIfNull(nameof(reactionSystem));
        _enemyGrid = enemyGrid;
        _collisionHandler = collisionHandler;
        _reactionSystem = reactionSystem;
    }

    public void TriggerReactions(List<GemProjectileStepResult> projectileStepResults)
    {
        // The cheap question comes first: without any listener for damage, no hits need to be
        // grouped.
        if (projectileStepResults.Count == 0 || !_reactionSystem.HasListeners(TriggerId.EntityDamaged)) return;
        FindHitEnemies(projectileStepResults);
        foreach (var enemyId in _hitEnemyIds)
        {
            // The index is looked up by id at each enemy's turn, not remembered from the time of
            // the hit, because the reactions to the enemies before it have already run.
            var enemy = _enemyGrid.Models[_enemyGrid.EnemyIndexFromId(enemyId)];
            // Asked before the attacks are collected, so an enemy whose damage interests no
            // listener costs no further pass over the results.
            if (!_reactionSystem.HasListeners(TriggerId.EntityDamaged, enemy)) continue;
            CollectAttacks(projectileStepResults, enemyId);
            TriggerReaction(enemy, _attacksOnEnemy);
        }
    }

    /// <summary>In the order in which they were first hit.</summary>
    void FindHitEnemies(List<GemProjectileStepResult> results)
    {
        _hitEnemyIds.Clear();
        foreach (ref readonly var result in CollectionsMarshal.AsSpan(results))
        {
            // A projectile that ended without a collision has null here instead of a list. AsSpan
            // turns null into an empty span, so it simply adds no hits. No list may grow or shrink
            // while its span is being walked.
            foreach (ref readonly var hit in CollectionsMarshal.AsSpan(result.CollisionsToEnemiesResults))
            {
                // Hits on A, B and A again leave the ids A, B: the second hit on A adds nothing,
                // which is what limits A to one reaction.
                if (!_hitEnemyIds.Contains(hit.DamageToEnemy.EntityId)) _hitEnemyIds.Add(hit.DamageToEnemy.EntityId);
            }
        }
    }

    void CollectAttacks(List<GemProjectileStepResult> results, string enemyId)
    {
        _attacksOnEnemy.Clear();
        foreach (ref readonly var result in CollectionsMarshal.AsSpan(results))
        {
            foreach (ref readonly var hit in CollectionsMarshal.AsSpan(result.CollisionsToEnemiesResults))
            {
                // Each hit stays an attack of its own, paired with its projectile: two gems on the
                // same enemy give two attacks within one reaction.
                if (hit.DamageToEnemy.EntityId == enemyId)
                    _attacksOnEnemy.Add(new ProjectileAttack(hit.DamageToEnemy, result.GemProjectile));
            }
        }
    }

    void TriggerReaction(EnemyBattleModel target, List<ProjectileAttack> attacks)
    {
        var sources = CollectAttackers(attacks);
        var evaluator = EntityDamagedTriggerHelper.CreateEntityDamagedTriggerEvaluator(
            sources, target, attacks, _reactionSystem.CreateEvaluator(TriggerId.EntityDamaged));
        _reactionSystem.TriggerReactionMidCascade(TriggerId.EntityDamaged, evaluator, new TriggerContext(sources, target));
    }

    /// <summary>All characters of the colours that hit, colour by colour.</summary>
    List<IBattleEntity> CollectAttackers(List<ProjectileAttack> attacks)
    {
        List<IBattleEntity>? attackers = null;
        for (var i = 0; i < attacks.Count; i++)
        {
            var colour = attacks[i].Attack.AttackingColor;
            // Attacks of the colours X, Y, X ask for characters only at the first two; the third
            // finds X before it and is skipped, so no colour's characters are added twice.
            if (IsColourBefore(attacks, i, colour)) continue;
            var characters = _collisionHandler.GetCharactersByFaction(colour);
            if (attackers is null)
                attackers = characters;
            else
                attackers.AddRange(characters);
        }
        // Null remains only if there were no attacks at all.
        return attackers ?? [];
    }

    /// <summary>
    /// Looks only at the attacks before end, which is itself left out; for the first attack the
    /// loop doesn't run and the answer is false.
    /// </summary>
    static bool IsColourBefore(List<ProjectileAttack> attacks, int end, FactionColor colour)
    {
        for (var i = 0; i < end; i++)
        {
            if (attacks[i].Attack.AttackingColor == colour) return true;
        }
        return false;
    }
}
