namespace Corvel.UI.GamingTable;

public enum GamingTablePurchaseType
{
    UnlockSlot = 0,
    SkipCooldown = 1,
}

/// <summary>One more seat, or the end of a wait.</summary>
public sealed record GamingTablePurchaseViewModel(
    GamingTablePurchaseType PurchaseType, InventoryItem CostItem, long HowMuchYouHave, int Index, CorvelLocalizationProvider Localization) : IViewModel
{
    public bool CanAfford => HowMuchYouHave >= Math.Abs(CostItem.Amount);

    public string Title => Localization.Get($"GamingTablePurchase.Popup.{Kind}.Title");

    /// <summary>With how much it costs, and of what.</summary>
    public string Description =>
        Localization.Get($"GamingTablePurchase.Popup.{Kind}.Description", Math.Abs(CostItem.Amount), Localization.GetItemName(CostItem));

    string Kind => PurchaseType switch
    {
        GamingTablePurchaseType.UnlockSlot => "UnlockSlot",
        GamingTablePurchaseType.SkipCooldown => "CooldownSkip",
        _ => throw new InvalidOperationException($"Invalid enum {PurchaseType}"),
    };
}
