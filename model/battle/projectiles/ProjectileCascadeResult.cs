/*
 * Keeps the outcome of a finished cascade simulation as two lists, copied from the given sequences
 * so that later changes to the caller's collections don't show here.
 */
namespace Corvel.Model.Battle.Enemy.ProjectileSimulation;

/// <summary>The whole flight of a cascade's projectiles, row by row.</summary>
public readonly record struct ProjectileCascadeResult
{
    public ProjectileCascadeResult(
        IEnumerable<GemProjectile> simulatedProjectiles, IEnumerable<ProjectileSimulationStep> projectileSimulationSteps)
    {
        simulatedProjectiles.ThrowIfNull("");
        projectileSimulationSteps.ThrowIfNull("");
        SimulatedProjectiles = [.. simulatedProjectiles];
        ProjectileSimulationSteps = [.. projectileSimulationSteps];
    }

    public List<GemProjectile> SimulatedProjectiles { get; }

    public List<ProjectileSimulationStep> ProjectileSimulationSteps { get; }

    /// <summary>
    /// Worked out anew on each read: one step with a non-empty queue range is enough, and a cascade
    /// without steps gives false.
    /// </summary>
    public bool HasEnqueuedAnimations => ProjectileSimulationSteps.Any(step => step.HasEnqueuedAnimations);
}
