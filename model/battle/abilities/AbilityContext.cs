/*
 * Holds what one ability remembers while it runs, its execution id and the last targets met, and
 * passes everything else through from the system context. Those passed through are read anew on
 * each access, so they follow that context.
 */
namespace Corvel.Model.Battle.Ability;

using System.Runtime.CompilerServices;

public sealed class AbilityContext : IAbilityContext
{
    readonly IAbilitySystemContext _systemContext;
    /// <summary>
    /// 0 means not drawn yet; LocalIds counts up from 1 on each thread, so the first read replaces
    /// it for good.
    /// </summary>
    long _executionId;

    /// <summary>Null unless the last effect met a gem, which few do.</summary>
    StrongBox<GridGem>? _previousGem;

    public AbilityContext(string abilityId, IAbilitySystemContext systemContext)
    {
        abilityId.ThrowIfNullOrEmpty(nameof(abilityId));
        _systemContext = systemContext;
    }

    /// <summary>Differs from those of all abilities that are under way.</summary>
    public long ExecutionId => _executionId != 0 ? _executionId : _executionId = LocalIds.NewNumber();

    public IBattleEntity? PreviousBattleEntityTarget { get; set; }

    /// <summary>
    /// Setting an invalid gem clears the memory, and an empty memory reads as InvalidGridGem, so
    /// callers never get null.
    /// </summary>
    public GridGem PreviousGridEntityTarget
    {
        get => _previousGem?.Value ?? GridGem.InvalidGridGem;
        set => _previousGem = value.IsValid ? new(value) : null;
    }

    public IAbilityAnimationQueue AnimationQueue => _systemContext.AnimationQueue;

    public IEnvironmentContext EnvironmentContext => _systemContext.EnvironmentContext;

    public IDamageFilterCollection AbilityFilters => _systemContext.AbilityFilters;

    public IAbilityTargetableGemGrid GemGrid => _systemContext.GemGrid;

    public ManualTargetSelection SelectedTargets => _systemContext.SelectedTargets;

    public TriggerContext? TriggerContext => _systemContext.TriggerContext;
}
