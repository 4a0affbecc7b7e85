/*
 * Pairs an ability with its definition and refuses a null on either side.
 */
namespace Corvel.Model.Battle.Ability;

/// <summary>An ability beside the definition from which it was built.</summary>
public readonly record struct AbilityCreationReceipt : IValidData
{
    public AbilityCreationReceipt(AbilityEffects effectDefinition, IAbility ability)
    {
        EffectDefinition = effectDefinition;
        Ability = ability;
        ThrowIfInvalid();
    }

    public AbilityEffects EffectDefinition { get; }

    public IAbility Ability { get; }

    /// <summary>
    /// A default value of this struct skips the constructor and holds two nulls; only this call
    /// reveals it.
    /// </summary>
    public void ThrowIfInvalid()
    {
        EffectDefinition.ThrowIfNull(nameof(EffectDefinition));
        Ability.ThrowIfNull(nameof(Ability));
    }
}
