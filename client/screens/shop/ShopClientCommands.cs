namespace Corvel.UI;

/// <summary>The player goes to another stall.</summary>
public sealed record SelectShopSectionClientCommand : IClientCommand
{
    /// <summary>The name of a <see cref="ShopSectionType"/>.</summary>
    public string SectionType = nameof(ShopSectionType.Section);

    public string ShopSectionId = "";

    public ShopSectionType GetSectionType() => Enum.Parse<ShopSectionType>(SectionType);
}

public enum ShopSectionType
{
    Section = 0,
    SubSection = 1,
}

/// <summary>The player wants something from a stall: what is free comes at once, the rest is looked at first.</summary>
public sealed record PurchaseShopProductClientCommand : IClientCommand
{
    public string ShopProductId = "";
}

/// <summary>The player wants to invite somebody who is passing through.</summary>
public sealed record PurchaseShopRotationProductClientCommand : IClientCommand
{
    public string ShopProductId = "";
}

/// <summary>The player wants what was offered to them alone.</summary>
public sealed record PurchaseSituationalOfferClientCommand : IClientCommand
{
    public string SituationalOfferId = "";
}

/// <summary>The player has looked at it and buys it.</summary>
public sealed record ConfirmPurchaseClientCommand : IClientCommand;
