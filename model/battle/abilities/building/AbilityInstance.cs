namespace Corvel.Model.Battle.Ability.Effects;

public sealed class AbilityInstance : IAbility
{
    readonly IEffectGroup[] children;

    public AbilityInstance(string abilityId, IReadOnlyList<IEffectGroup> children)
    {
        abilityId.ThrowIfNullOrEmpty(nameof(abilityId));
        children.ThrowIfNullOrEmpty(nameof(children));
        AbilityId = abilityId;
        this.children = [.. children];
        if (this.children.Contains(null))
            throw new ArgumentNullException("child in " + abilityId);
    }

    public string AbilityId { get; }

    /// <summary>They run in this order, and each sees whom the one before targeted last.</summary>
    public IReadOnlyList<IEffectGroup> Children => children;

    public IEnumerable<T> GetAllValidTargets<T>(int effectGroupIndex)
    {
        Children.ThrowIfOutOfBounds(effectGroupIndex);
        return Children[effectGroupIndex].GetAllValidTargets<T>();
    }

    public void Execute(IAbilitySystemContext abilitySystemContext)
    {
        var context = new AbilityContext(AbilityId, abilitySystemContext);
        foreach (var child in children)
            child.Execute(context);
    }
}
