namespace Orlend.Sdk.InventoryManagement;

/// <summary>An item with its amounts, as the inventory keeps and saves it. The item hears of every change.</summary>
sealed class InventoryEntry<T> where T : class
{
    public long AmountClaimed;

    /// <summary>Taken from the item when the entry is made, and from the save afterwards.</summary>
    public bool RemoveWhenAmountZero;

    T _details = null!;
    IUpdateAmount? _updateAmount;
    long _amount;
    long _amountPaid;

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
        get => _amount;
        set
        {
            _amount = value;
            _updateAmount?.SetAmount(value);
        }
    }

    public long AmountPaid
    {
        get => _amountPaid;
        set
        {
            _amountPaid = value;
            _updateAmount?.SetAmountPaid(value);
        }
    }

    public T Details
    {
        get => _details;
        set
        {
            _details = value;
            _updateAmount = value as IUpdateAmount;
            _updateAmount?.SetAmount(_amount);
            _updateAmount?.SetAmountPaid(_amountPaid);
        }
    }
}
