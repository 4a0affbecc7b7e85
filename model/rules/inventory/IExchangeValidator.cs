namespace Orlend.Sdk.InventoryManagement;

/// <summary>Sets the limits of an inventory. The item is the stored one, or null while the inventory holds none.</summary>
public interface IExchangeValidator<T> where T : class
{
    ValidationResult ValidateSoftLimit(T? item, long currentAmount, long newAmount);

    ValidationResult ValidateHardLimit(T? item, long currentAmount, long newAmount);
}
