namespace Orlend.Sdk.InventoryManagement;

/// <summary>What a validator thinks of a new amount. The message is for people; the inventory never reads it.</summary>
public readonly record struct ValidationResult(ValidationStatus Status, long CappedAmount, string? Message)
{
    public static readonly ValidationResult Ok = default;

    /// <summary>Caps the suggested amount where the behavior allows it; false when the exchange fails.</summary>
    public bool Apply(ExchangeBehavior behavior, long existingAmount, ref long suggestedAmount)
    {
        if (Status == ValidationStatus.Ok) return true;
        if (Status == ValidationStatus.OtherValidationFailure || !behavior.HasFlag(ExchangeBehavior.DiscardOverage))
            return false;

        suggestedAmount = Status == ValidationStatus.Overflow
            ? System.Math.Min(suggestedAmount, CappedAmount)
            : System.Math.Max(suggestedAmount, CappedAmount);
        return true;
    }
}
