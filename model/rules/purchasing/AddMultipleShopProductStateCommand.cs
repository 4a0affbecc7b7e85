namespace Orlend.Sdk.Purchasing;

using Newtonsoft.Json;

/// <summary>Notes that the player sees several products for the first time.</summary>
public sealed class AddMultipleShopProductStateCommand : ModelCommand
{
    public ModelRef<IShopModel> ShopModel { get; set; } = null!;

    [JsonProperty("ShopProductId")]
    public List<string> ShopProductIds { get; set; } = [];

    public AddMultipleShopProductStateCommand()
    {
    }

    public AddMultipleShopProductStateCommand(IShopModel shopModel, IEnumerable<string> shopProductIds)
    {
        ShopModel = new ModelRef<IShopModel>(shopModel);
        ShopProductIds = [.. shopProductIds];
    }

    public override void Execute(ModelCommandContext context)
    {
        foreach (var id in ShopProductIds)
            ShopModel.Ref!.AddShopProduct(id, context.Time);
    }
}
