namespace Corvel.Model.Battle.Ability.TemporaryEffects;

/// <summary>Changes what a temporary effect counts down.</summary>
public interface ITemporaryEffectAlteration
{
    TemporaryEffectId TemporaryEffectId { get; }

    int AlterationValue { get; }
}
