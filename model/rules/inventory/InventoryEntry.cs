namespace Orlend.Sdk.InventoryManagement;

/// <summary>An item with its amounts, as the inventory keeps and saves it. The item hears of every change.</summary>
sealed class InventoryEntry<T> where T : class
{
    public long AmountClaimed;

    /// <summary>Taken from the item when the entry is made, and from the save afterwards.</summary>
    public bool RemoveWhenAmountZero;

    T details = null!;
    IUpdateAmount? updateAmount;
    long amount;
    long amountPaid;

    /// <summary>For reading a save, which may set the members in any order.</summary>
    public InventoryEntry()
    {
    }

    public InventoryEntry(T details, long amount, long amountPaid)
    {
        Details = details;
        Amount = amount;
        AmountPaid = amountPaid;
        RemoveWhenAmountZero = details is IShouldBeRemovedAtZero { ShouldBeRemovedAtZeroAmount: true };
    }

    public long Amount
    {
        get => amount;
        set
        {
            amount = value;
            updateAmount?.SetAmount(value);
        }
    }

    public long AmountPaid
    {
        get => amountPaid;
        set
        {
            amountPaid = value;
            updateAmount?.SetAmountPaid(value);
        }
    }

    public T Details
    {
        get => details;
        set
        {
            details = value;
            updateAmount = value as IUpdateAmount;
            updateAmount?.SetAmount(amount);
            updateAmount?.SetAmountPaid(amountPaid);
        }
    }
}
