namespace Corvel.Model.Battle.Enemy.ProjectileSimulation;

/// <summary>All projectiles of a cascade moved on by one row of the enemy board.</summary>
public readonly record struct ProjectileSimulationStep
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
}
