/*
 * Drives a cascade from launch to the last projectile's end. SimulateProjectileCascade lets the
 * simulator move everything by one row at a time, and Resolve turns what was touched into damage,
 * mana, reactions and removals. The simulator only finds the hits, and the helpers carry them out.
 * The simulator, the helpers and the lists live on between cascades, so each run starts by
 * resetting them.
 */
namespace Corvel.Model.Battle.Enemy.ProjectileSimulation;

/// <summary>
/// Flies the projectiles of one cascade through the enemy board. After each row abilities answer the damage, and the dead
/// leave the board.
/// </summary>
public sealed class ProjectileCascadeResolver
{
    readonly IReadWriteEnemyGrid _enemyGrid;
    readonly IAbilityAnimationQueue _animationQueue;
    readonly ProjectileDamageReactionHelper _reactionHelper;
    readonly ProjectileCollisionHelper _collisionHelper;
    readonly bool _addPiercingProjectilesExtraWideCollider;
    GemProjectileToEnemyCollisionSimulator? _simulator;
    readonly List<GemProjectileStepResult> _stepResults = [];
    readonly List<ProjectileSimulationStep> _steps = [];

    public ProjectileCascadeResolver(
        IReadWriteEnemyGrid enemyGrid,
        IBattleTeamCollisionHandler collisionHandler,
        IDamageFilterCollection damageFilters,
        IAbilityAnimationQueue animationQueue,
        IReactionSystem reactionSystem,
        bool addPiercingProjectilesExtraWideCollider)
    {
        enemyGrid.ThrowIfNull(nameof(enemyGrid));
        animationQueue.ThrowIfNull(nameof(animationQueue));
        _enemyGrid = enemyGrid;
        _animationQueue = animationQueue;
        _reactionHelper = new ProjectileDamageReactionHelper(enemyGrid, collisionHandler, reactionSystem);
        _collisionHelper = new ProjectileCollisionHelper(enemyGrid, collisionHandler, damageFilters);
        _addPiercingProjectilesExtraWideCollider = addPiercingProjectilesExtraWideCollider;
    }

    public ProjectileCascadeResult SimulateProjectileCascade(GemProjectileCascade projectileCascade)
    {
        if (projectileCascade == default)
            throw new ArgumentException("Default damage cascade is not supported.", nameof(projectileCascade));
        // The simulator's constructor launches the projectiles itself, so only later cascades need
        // Launch.
        if (_simulator is null)
            _simulator = new(_enemyGrid, projectileCascade.GemProjectiles, _addPiercingProjectilesExtraWideCollider);
        else
            _simulator.Launch(projectileCascade.GemProjectiles);
        _collisionHelper.Reset();

        _steps.Clear();
        // A row in which nothing happens adds a step too, so the steps match the rows flown.
        while (!_simulator.IsFinished)
            _steps.Add(Resolve(_simulator.Step()));
        return new ProjectileCascadeResult(projectileCascade.GemProjectiles, _steps);
    }

    ProjectileSimulationStep Resolve(CollisionStep step)
    {
        _stepResults.Clear();
        // Nothing was touched, so reactions and removals are skipped. With 5 animations pending,
        // the range is 5 to 5, which is empty.
        if (step.IsEmpty)
            return new ProjectileSimulationStep(_stepResults, new(_animationQueue.PendingAnimationsCount, _animationQueue.PendingAnimationsCount));
        // Collisions name enemies by their place on the board, so all of them must be resolved
        // before ReapCorpses shifts those places.
        for (var i = 0; i < step.GemToEnemiesCollisions.Count; i++)
            _stepResults.Add(_collisionHelper.ResolveCollision(step.GemToEnemiesCollisions[i]));
        for (var i = 0; i < step.FinishedProjectiles.Count; i++)
            _stepResults.Add(_collisionHelper.ResolveFinished(step.FinishedProjectiles[i]));

        // Taken before the reactions, so that the step's range covers their animations and those
        // of the removals: if the queue grows from 5 to 8, it runs from 5 to 8.
        var countBefore = _animationQueue.PendingAnimationsCount;
        _reactionHelper.TriggerReactions(_stepResults);
        var removedEnemies = _enemyGrid.ReapCorpses();
        if (removedEnemies.Count > 0) _animationQueue.Enqueue(removedEnemies, autoKilled: false);
        return new ProjectileSimulationStep(
            _stepResults, new PartialQueueRange(countBefore, _animationQueue.PendingAnimationsCount));
    }
}
