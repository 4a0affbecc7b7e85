namespace Corvel.Model.Battle.Ability.TemporaryEffects;

public interface IReadOnlyTemporaryEffectController
{
    /// <summary>The active effects in the order in which they came. The list is reused: read it before the next call.</summary>
    IReadOnlyList<IReadOnlyTemporaryEffect> ActiveEffects { get; }
}
