namespace Corvel.Model.Battle.Ability;

public sealed class AbilityContext : IAbilityContext
{
    readonly IAbilitySystemContext _systemContext;
    long _executionId;

    public AbilityContext(string abilityId, IAbilitySystemContext systemContext)
    {
        abilityId.ThrowIfNullOrEmpty(nameof(abilityId));
        _systemContext = systemContext;
    }

    /// <summary>Differs from those of all abilities that are under way.</summary>
    public long ExecutionId => _executionId != 0 ? _executionId : _executionId = LocalIds.NewNumber();

    public IBattleEntity? PreviousBattleEntityTarget { get; set; }

    public GridGem PreviousGridEntityTarget { get; set; } = GridGem.InvalidGridGem;

    public IAbilityAnimationQueue AnimationQueue => _systemContext.AnimationQueue;

    public IEnvironmentContext EnvironmentContext => _systemContext.EnvironmentContext;

    public IDamageFilterCollection AbilityFilters => _systemContext.AbilityFilters;

    public IAbilityTargetableGemGrid GemGrid => _systemContext.GemGrid;

    public ManualTargetSelection SelectedTargets => _systemContext.SelectedTargets;

    public TriggerContext? TriggerContext => _systemContext.TriggerContext;
}
