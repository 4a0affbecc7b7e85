namespace Corvel.UI;

/// <summary>The player wants something from a stall: what is free comes at once, the rest is looked at first.</summary>
public sealed record PurchaseShopProductClientCommand : IClientCommand
{
    public string ShopProductId = "";
}

/// <summary>The player wants to know who comes to the market next.</summary>
public sealed record OpenShopRotationInfoPopupClientCommand : IClientCommand;

/// <summary>The player has looked at it and buys it.</summary>
public sealed record ConfirmPurchaseClientCommand : IClientCommand;
