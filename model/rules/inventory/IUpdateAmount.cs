namespace Orlend.Sdk.InventoryManagement;

/// <summary>An item that mirrors the amounts of its inventory entry.</summary>
public interface IUpdateAmount
{
    void SetAmount(long amount);

    void SetAmountPaid(long amountPaid);
}
