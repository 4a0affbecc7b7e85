namespace Corvel.Model;

/// <summary>Nobody can own less than nothing: what the player cannot afford is refused here.</summary>
public sealed class CorvelTransactionValidator : IExchangeValidator<InventoryItem>
{
    public ValidationResult ValidateSoftLimit(InventoryItem? item, long currentAmount, long newAmount) =>
        Validate("Soft", currentAmount, newAmount);

    public ValidationResult ValidateHardLimit(InventoryItem? item, long currentAmount, long newAmount) =>
        Validate("Hard", currentAmount, newAmount);

    static ValidationResult Validate(string limit, long currentAmount, long newAmount) => newAmount < 0
        ? new(ValidationStatus.Underflow, currentAmount, limit + " result value below minimum, no change to current amount")
        : new(ValidationStatus.Ok, newAmount, limit + " limit validation successful");
}
