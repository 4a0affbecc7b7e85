namespace Corvel.Model.Battle.Ability;

/// <summary>One change that an ability makes to each of its targets.</summary>
public interface IEffect<in TArg>
{
    void Execute(TArg target, IAbilityContext abilityContext);
}
