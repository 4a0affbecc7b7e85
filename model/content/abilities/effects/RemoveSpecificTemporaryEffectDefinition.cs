/*
 * Names the one temporary effect to remove; its validity check accepts every id.
 */
namespace Corvel.Model.Ged.Ability;

public readonly record struct RemoveSpecificTemporaryEffectDefinition(TemporaryEffectId TemporaryEffectId) : IValidData
{
    public void ThrowIfInvalid()
    {
    }
}
