/*
 * Holds the effect groups of one ability and runs them in order. The groups are built beforehand
 * and reused by each run, while the target passed from group to group lives in the context made
 * for that run.
 */
namespace Corvel.Model.Battle.Ability.Effects;

public sealed class AbilityInstance : IAbility
{
    readonly IEffectGroup[] _children;

    public AbilityInstance(string abilityId, IEffectGroup[] children)
    {
        abilityId.ThrowIfNullOrEmpty(nameof(abilityId));
        children.ThrowIfNullOrEmpty(nameof(children));
        AbilityId = abilityId;
        _children = children;
        // Found here, a null group stops construction; later it would break a run after earlier
        // groups had already acted.
        if (_children.Contains(null)) throw new ArgumentNullException("child in " + abilityId);
    }

    public string AbilityId { get; }

    /// <summary>They run in this order, and each sees whom the one before targeted last.</summary>
    public IReadOnlyList<IEffectGroup> Children => _children;

    public IEnumerable<T> GetAllValidTargets<T>(int effectGroupIndex)
    {
        Children.ThrowIfOutOfBounds(effectGroupIndex);
        return Children[effectGroupIndex].GetAllValidTargets<T>();
    }

    public void Execute(IAbilitySystemContext abilitySystemContext)
    {
        // One context per run, handed to every group; the next run starts with a new one.
        var context = new AbilityContext(AbilityId, abilitySystemContext);
        foreach (var child in _children)
            child.Execute(context);
    }
}
