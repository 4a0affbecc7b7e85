namespace Corvel.Model.Battle.Damage;

/// <summary>What a shield or a dodge did to one damage entry.</summary>
/// <param name="Value">The durability that is left.</param>
/// <param name="Delta">What a shield absorbed, or -1 for a dodge that was used up.</param>
public readonly record struct FilterApplicationReceipt(TemporaryEffectId TemporaryEffectId, FixedPoint Value, FixedPoint Delta)
    : IValidData
{
    public void ThrowIfInvalid()
    {
        Value.ThrowIfNegative($"{nameof(Value)} on {TemporaryEffectId}");
        Delta.ThrowIfNegative($"{nameof(Delta)} on {TemporaryEffectId}");
    }
}
