/*
 * Carries the colour that gems turn to; its validity check accepts every value.
 */
namespace Corvel.Model.Ged.Ability;

public readonly record struct ChangeGemColorEffectDefinition(FactionColor TargetColor) : IValidData
{
    public void ThrowIfInvalid()
    {
    }
}
