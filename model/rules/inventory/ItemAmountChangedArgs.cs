/*
 * Carries an amount before and after a change; going from 10 to 7 gives a Delta of -3.
 */
namespace Orlend.Sdk.InventoryManagement;

public sealed class ItemAmountChangedArgs<T>(T entry, long amount, long oldAmount) : EventArgs
{
    public T Entry { get; } = entry;

    public long OldAmount { get; } = oldAmount;

    public long Amount { get; } = amount;

    public long Delta => Amount - OldAmount;
}
