namespace Orlend.Sdk.InventoryManagement;

/// <summary>An item that can carry a named text or toggle beside its amount.</summary>
public interface IBlackboardItem<out TCategory, out TKey>
{
    TCategory BlackboardCategory { get; }

    TKey BlackboardKey { get; }

    string? BlackboardValue { get; set; }

    bool BlackboardToggle { get; set; }
}
