namespace Corvel.Model.Battle.Enemy.ProjectileSimulation;

using System.Runtime.CompilerServices;

/// <summary>The whole flight of a cascade's projectiles, row by row.</summary>
public readonly struct ProjectileCascadeResult : IEquatable<ProjectileCascadeResult>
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

    public bool HasEnqueuedAnimations => ProjectileSimulationSteps.Any(step => step.HasEnqueuedAnimations);

    /// <summary>The lists must be the very same objects.</summary>
    public bool Equals(ProjectileCascadeResult other) =>
        ReferenceEquals(SimulatedProjectiles, other.SimulatedProjectiles)
        && ReferenceEquals(ProjectileSimulationSteps, other.ProjectileSimulationSteps);

    public override bool Equals(object? obj) => obj is ProjectileCascadeResult other && Equals(other);

    public override int GetHashCode() => HashCode.Combine(
        RuntimeHelpers.GetHashCode(SimulatedProjectiles), RuntimeHelpers.GetHashCode(ProjectileSimulationSteps));

    public static bool operator ==(ProjectileCascadeResult left, ProjectileCascadeResult right) => left.Equals(right);

    public static bool operator !=(ProjectileCascadeResult left, ProjectileCascadeResult right) => !left.Equals(right);
}
