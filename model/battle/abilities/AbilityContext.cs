namespace Corvel.Model.Battle.Ability;

using Corvel.Model.Battle.Common;
using Corvel.Model.Battle.Damage;
using Corvel.Model.Battle.Entity;
using Corvel.Model.Battle.Match3;

public sealed class AbilityContext : IAbilityContext
{
    readonly IAbilitySystemContext systemContext;

    public AbilityContext(string abilityId, IAbilitySystemContext systemContext)
    {
        abilityId.ThrowIfNullOrEmpty(nameof(abilityId));
        ExecutionId = LocalIds.New(abilityId);
        this.systemContext = systemContext;
    }

    public string ExecutionId { get; }

    public IBattleEntity? PreviousBattleEntityTarget { get; set; }

    public GridGem PreviousGridEntityTarget { get; set; } = GridGem.InvalidGridGem;

    public IAbilityAnimationQueue AnimationQueue => systemContext.AnimationQueue;

    public IEnvironmentContext EnvironmentContext => systemContext.EnvironmentContext;

    public IDamageFilterCollection AbilityFilters => systemContext.AbilityFilters;

    public IAbilityTargetableGemGrid GemGrid => systemContext.GemGrid;

    public ManualTargetSelection SelectedTargets => systemContext.SelectedTargets;

    public TriggerContext? TriggerContext => systemContext.TriggerContext;
}
