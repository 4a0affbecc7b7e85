/*
 * Runs one group of an ability: checks the condition, lets the selector draw targets until it has
 * no more, and applies the effects to each in array order. Derived classes hook in after each draw
 * and after each effect; the second hook is where the target is recorded for later conditions and
 * groups. Unless the definition says to finish, the owner's death ends the group early.
 */
namespace Corvel.Model.Battle.Ability.Effects;

/// <summary>Draws one target after the other and runs all of its effects on each.</summary>
public abstract class EffectGroup<TArg> : IEffectGroup where TArg : class
{
    const int MaxTargets = 100;

    readonly IEffect<TArg>[] _effects;
    readonly string? _condition;
    readonly EffectGroupConditions _conditions;
    readonly bool _finishExecutionEvenIfOwnerDead;

    /// <param name="conditions">Shared by all groups of a battle.</param>
    protected EffectGroup(
        IBattleEntity source,
        EffectGroupDefinition definition,
        EffectGroupConditions conditions,
        ITargetSelector<TArg> targetSelector,
        IEffect<TArg>[] effects)
    {
        targetSelector.ThrowIfNull(nameof(targetSelector));
        effects.ThrowIfNullOrEmpty(nameof(effects));
        source.ThrowIfNull(nameof(source));
        Source = source;
        _condition = definition.Condition;
        _conditions = conditions;
        TargetSelector = targetSelector;
        _effects = effects;
        _finishExecutionEvenIfOwnerDead = definition.FinishExecutionEvenIfOwnerDead;
    }

    public IBattleEntity Source { get; }

    public ITargetSelector<TArg> TargetSelector { get; }

    public IReadOnlyList<IEffect<TArg>> Effects => _effects;

    /// <summary>
    /// Read anew before each effect and after each target, because an effect may kill the owner:
    /// with three effects, a death in the first skips the other two.
    /// </summary>
    bool MayGoOn => _finishExecutionEvenIfOwnerDead || Source.IsAlive;

    /// <summary>
    /// The test is made at the call, not on enumeration: a group whose selector does not serve T
    /// throws at once.
    /// </summary>
    public IEnumerable<T> GetAllValidTargets<T>() => TargetSelector is ITargetSelector<T> selector
        ? selector.GetAllValidTargets()
        : throw new InvalidOperationException(
            $"EffectGroup for type {typeof(TArg).Name} cannot return targets for requested type {typeof(T).Name}");

    /// <summary>The owner's death is noticed only after the first draw: a dead owner's group still announces one target.</summary>
    public void Execute(IAbilityContext abilityContext)
    {
        // A null or empty condition lets the group run. When the condition fails, the selector is
        // not touched and the context keeps the target of an earlier group.
        if (!string.IsNullOrEmpty(_condition) && !_conditions.IsSatisfied(_condition, Source, abilityContext)) return;

        TargetSelector.InitDrawLoop(abilityContext);
        for (var drawn = 0; TargetSelector.TryDrawTarget(abilityContext.ExecutionId, out var target); drawn++)
        {
            OnTargetSelected(target!, abilityContext);
            for (var i = 0; i < _effects.Length && MayGoOn; i++)
            {
                _effects[i].Execute(target!, abilityContext);
                OnEffectExecuted(target!, abilityContext);
            }
            // Counting starts at 0, so 100 targets pass and the 101st throws, after its effects
            // have run.
            if (drawn == MaxTargets)
            {
                throw new InvalidOperationException(
                    $"Drew {MaxTargets + 1} targets, not sure if that's fine. If yes - up the limit in the code.");
            }
            if (!MayGoOn) return;
        }
    }

    protected virtual void OnTargetSelected(TArg model, IAbilityContext context)
    {
    }

    /// <summary>Keeps the target for the effects and groups that follow.</summary>
    protected abstract void OnEffectExecuted(TArg model, IAbilityContext context);
}
