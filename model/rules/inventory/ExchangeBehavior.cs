namespace Orlend.Sdk.InventoryManagement;

/// <summary>What happens when an exchange meets a limit or an item that can be claimed.</summary>
[Flags]
public enum ExchangeBehavior
{
    /// <summary>Every limit applies, and the exchange fails at the first one it breaks.</summary>
    Default = 0,

    AllowSoftLimitOverage = 1,

    /// <summary>A limit caps the new amount; the exchange does not fail.</summary>
    DiscardOverage = 2,

    /// <summary>Spending takes from what is already claimed first.</summary>
    ReduceUnclaimedFirst = 4,

    /// <summary>Raises the claimed count and leaves the amount alone.</summary>
    Claim = 8,
}
