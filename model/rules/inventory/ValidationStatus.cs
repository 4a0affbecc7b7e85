/*
 * Ok is 0, so a default ValidationResult passes; DiscardOverage can cap only Overflow and
 * Underflow.
 */
namespace Orlend.Sdk.InventoryManagement;

public enum ValidationStatus
{
    Ok = 0,
    Overflow = 1,
    Underflow = 2,
    OtherValidationFailure = 3,
}
