namespace Corvel.Model.Ged.Ability;

/// <summary>Turns that an enemy has to wait longer for its attack, or less when negative.</summary>
public readonly record struct AlterActionTimerEffectDefinition : IValidData
{
    public AlterActionTimerEffectDefinition(int absoluteActionTimerAlteration)
    {
        AbsoluteActionTimerAlteration = absoluteActionTimerAlteration;
        ThrowIfInvalid();
    }

    public int AbsoluteActionTimerAlteration { get; init; }

    public void ThrowIfInvalid() => AbsoluteActionTimerAlteration.ThrowIfZero(
        $"{nameof(AbsoluteActionTimerAlteration)} at {nameof(AlterActionTimerEffectDefinition)}");
}
