namespace Corvel.Model.Shop;

using Orlend.Sdk.Purchasing;

/// <summary>What the player bought, and when the shop is filled again.</summary>
public sealed class CorvelShopModel : ShopModel;
