namespace Corvel.Model.Battle.Ability.Effects;

public sealed class AbilityInstance : IAbility
{
    public AbilityInstance(string abilityId, IReadOnlyList<IEffectGroup> children)
    {
        abilityId.ThrowIfNullOrEmpty(nameof(abilityId));
        children.ThrowIfNullOrEmpty(nameof(children));
        foreach (var child in children)
            child.ThrowIfNull("child in " + abilityId);
        AbilityId = abilityId;
        Children = children;
    }

    public string AbilityId { get; }

    /// <summary>They run in this order, and each sees whom the one before targeted last.</summary>
    public IReadOnlyList<IEffectGroup> Children { get; }

    public IEnumerable<T> GetAllValidTargets<T>(int effectGroupIndex)
    {
        Children.ThrowIfOutOfBounds(effectGroupIndex);
        return Children[effectGroupIndex].GetAllValidTargets<T>();
    }

    public void Execute(IAbilitySystemContext abilitySystemContext)
    {
        var context = new AbilityContext(AbilityId, abilitySystemContext);
        for (var i = 0; i < Children.Count; i++)
            Children[i].Execute(context);
    }
}
