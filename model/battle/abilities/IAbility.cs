namespace Corvel.Model.Battle.Ability;

/// <summary>One ability of one entity, built and ready to run any number of times.</summary>
public interface IAbility
{
    string AbilityId { get; }

    IReadOnlyList<IEffectGroup> Children { get; }

    /// <summary>Everything that the effect group could target; only groups with a manual target answer.</summary>
    IEnumerable<T> GetAllValidTargets<T>(int effectGroupIndex);

    void Execute(IAbilitySystemContext abilitySystemContext);
}
