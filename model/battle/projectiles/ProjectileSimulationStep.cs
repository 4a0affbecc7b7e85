namespace Corvel.Model.Battle.Enemy.ProjectileSimulation;

using System.Runtime.CompilerServices;

/// <summary>All projectiles of a cascade moved on by one row of the enemy board.</summary>
public readonly struct ProjectileSimulationStep : IEquatable<ProjectileSimulationStep>
{
    /// <summary>On more than half of the rows nothing happens.</summary>
    static readonly List<GemProjectileStepResult> Nothing = [];

    public ProjectileSimulationStep(
        IEnumerable<GemProjectileStepResult> gemProjectileStepResults, PartialQueueRange stepResultQueueRange)
    {
        gemProjectileStepResults.ThrowIfNull(nameof(gemProjectileStepResults));
        GemProjectileStepResults = gemProjectileStepResults is ICollection<GemProjectileStepResult> { Count: 0 } ? Nothing : [.. gemProjectileStepResults];
        StepResultQueueRange = stepResultQueueRange;
    }

    public List<GemProjectileStepResult> GemProjectileStepResults { get; }

    /// <summary>The reactions to the step's damage and the removal of its dead.</summary>
    public PartialQueueRange StepResultQueueRange { get; }

    public bool HasEnqueuedAnimations => StepResultQueueRange.Length > 0;

    public IEnumerable<AttackHistory> GetGemAttackHistories() =>
        GemProjectileStepResults.SelectMany(result => result.CollisionsToEnemiesResults ?? [])
            .Select(collision => collision.DamageToEnemy);

    public IEnumerable<ManaAlterationReceipt> GetAllManaAlterationReceipts() =>
        GemProjectileStepResults.SelectMany(result => result.ManaToCharacters ?? []);

    /// <summary>The list must be the very same object.</summary>
    public bool Equals(ProjectileSimulationStep other) =>
        ReferenceEquals(GemProjectileStepResults, other.GemProjectileStepResults)
        && StepResultQueueRange == other.StepResultQueueRange;

    public override bool Equals(object? obj) => obj is ProjectileSimulationStep other && Equals(other);

    public override int GetHashCode() =>
        HashCode.Combine(RuntimeHelpers.GetHashCode(GemProjectileStepResults), StepResultQueueRange);

    public static bool operator ==(ProjectileSimulationStep left, ProjectileSimulationStep right) => left.Equals(right);

    public static bool operator !=(ProjectileSimulationStep left, ProjectileSimulationStep right) => !left.Equals(right);
}
