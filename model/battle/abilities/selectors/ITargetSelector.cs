namespace Corvel.Model.Battle.Ability;

/// <summary>
/// Chooses the targets of an effect group. For each execution of the ability the caller starts a draw loop once and
/// draws until there is no further target; that last draw also forgets the execution.
/// </summary>
public interface ITargetSelector<TArg>
{
    void InitDrawLoop(IAbilityContext abilityContext);

    bool TryDrawTarget(long abilityExecutionId, out TArg? target);

    /// <summary>Everything that could be chosen; only selectors of manual targets answer.</summary>
    IEnumerable<TArg> GetAllValidTargets();
}
