namespace Orlend.Sdk.InventoryManagement;

/// <summary>An item that disappears once it is spent.</summary>
public interface IShouldBeRemovedAtZero
{
    bool ShouldBeRemovedAtZeroAmount { get; }
}
