namespace Corvel.Model.Battle.Ability.TemporaryEffects;

public interface IReadOnlyTemporaryEffect
{
    TemporaryEffectId Id { get; }

    bool IsActive { get; }

    /// <summary>The effect's count, a whole number: updates left, durability left or fury.</summary>
    FixedPoint DisplayValue { get; }
}
