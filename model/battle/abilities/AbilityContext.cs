namespace Corvel.Model.Battle.Ability;

public sealed class AbilityContext : IAbilityContext
{
    readonly IAbilitySystemContext _systemContext;

    public AbilityContext(string abilityId, IAbilitySystemContext systemContext)
    {
        abilityId.ThrowIfNullOrEmpty(nameof(abilityId));
        ExecutionId = LocalIds.New(abilityId);
        _systemContext = systemContext;
    }

    public string ExecutionId { get; }

    public IBattleEntity? PreviousBattleEntityTarget { get; set; }

    public GridGem PreviousGridEntityTarget { get; set; } = GridGem.InvalidGridGem;

    public IAbilityAnimationQueue AnimationQueue => _systemContext.AnimationQueue;

    public IEnvironmentContext EnvironmentContext => _systemContext.EnvironmentContext;

    public IDamageFilterCollection AbilityFilters => _systemContext.AbilityFilters;

    public IAbilityTargetableGemGrid GemGrid => _systemContext.GemGrid;

    public ManualTargetSelection SelectedTargets => _systemContext.SelectedTargets;

    public TriggerContext? TriggerContext => _systemContext.TriggerContext;
}
