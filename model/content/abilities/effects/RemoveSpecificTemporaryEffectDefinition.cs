namespace Corvel.Model.Ged.Ability;

using Corvel.Model.Battle.Ability.TemporaryEffects;

public readonly record struct RemoveSpecificTemporaryEffectDefinition(TemporaryEffectId TemporaryEffectId) : IValidData
{
    public void ThrowIfInvalid()
    {
    }
}
