namespace Corvel.Model.Battle.Ability;

public sealed class AbilityContext : IAbilityContext
{
    readonly IAbilitySystemContext _systemContext;
    readonly string _abilityId;
    string? _executionId;

    public AbilityContext(string abilityId, IAbilitySystemContext systemContext)
    {
        abilityId.ThrowIfNullOrEmpty(nameof(abilityId));
        _abilityId = abilityId;
        _systemContext = systemContext;
    }

    /// <summary>Made when somebody asks: most reactions find their condition unmet.</summary>
    public string ExecutionId => _executionId ??= LocalIds.New(_abilityId);

    public IBattleEntity? PreviousBattleEntityTarget { get; set; }

    public GridGem PreviousGridEntityTarget { get; set; } = GridGem.InvalidGridGem;

    public IAbilityAnimationQueue AnimationQueue => _systemContext.AnimationQueue;

    public IEnvironmentContext EnvironmentContext => _systemContext.EnvironmentContext;

    public IDamageFilterCollection AbilityFilters => _systemContext.AbilityFilters;

    public IAbilityTargetableGemGrid GemGrid => _systemContext.GemGrid;

    public ManualTargetSelection SelectedTargets => _systemContext.SelectedTargets;

    public TriggerContext? TriggerContext => _systemContext.TriggerContext;
}
