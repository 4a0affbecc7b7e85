namespace Corvel.UI;

/// <summary>Opens the market, at a certain stall if one is named.</summary>
public sealed class OpenShopClientCommand : IClientCommand
{
    public string ShopRootSectionId { get; set; } = "";

    public string ShopSectionId { get; set; } = "";
}
