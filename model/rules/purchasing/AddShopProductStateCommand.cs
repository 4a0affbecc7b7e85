namespace Orlend.Sdk.Purchasing;

/// <summary>Notes that the player sees a product for the first time.</summary>
public sealed class AddShopProductStateCommand : ModelCommand
{
    public ModelRef<IShopModel> ShopModel { get; set; } = null!;

    public string ShopProductId { get; set; } = null!;

    public AddShopProductStateCommand()
    {
    }

    public AddShopProductStateCommand(IShopModel shopModel, string shopProductId)
    {
        ShopModel = new ModelRef<IShopModel>(shopModel);
        ShopProductId = shopProductId;
    }

    public override void Execute(ModelCommandContext context) =>
        ShopModel.Ref!.AddShopProduct(ShopProductId, context.Time);
}
