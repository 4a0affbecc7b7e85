namespace Corvel.Model.Battle.Ability;

/// <summary>Effects of an ability that share their targets.</summary>
public interface IEffectGroup
{
    IEnumerable<T> GetAllValidTargets<T>();

    void Execute(IAbilityContext abilityContext);
}
