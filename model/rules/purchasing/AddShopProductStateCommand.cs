namespace Orlend.Sdk.Purchasing;

/// <summary>Notes that the player sees a product for the first time.</summary>
public sealed class AddShopProductStateCommand(IShopModel shopModel, string shopProductId) : ModelCommand
{
    public ModelRef<IShopModel> ShopModel { get; set; } = shopModel?.ToRef()!;

    public string ShopProductId { get; set; } = shopProductId;

    public AddShopProductStateCommand() : this(null!, null!) { }

    public override void Execute(ModelCommandContext context) =>
        ShopModel.Ref!.AddShopProduct(ShopProductId, context.Time);
}
