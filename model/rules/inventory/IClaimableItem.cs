namespace Orlend.Sdk.InventoryManagement;

/// <summary>An item whose amount can be claimed without being spent.</summary>
public interface IClaimableItem
{
    bool IsClaimable { get; }
}
