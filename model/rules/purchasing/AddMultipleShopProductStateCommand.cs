/*
 * Carries a batch of product ids to the shop model, which records each with the time of the
 * command's context.
 */
namespace Orlend.Sdk.Purchasing;

using Newtonsoft.Json;

/// <summary>Notes that the player sees several products for the first time.</summary>
public sealed class AddMultipleShopProductStateCommand(IShopModel shopModel, IEnumerable<string> shopProductIds) : ModelCommand
{
    public ModelRef<IShopModel> ShopModel { get; set; } = shopModel?.ToRef()!;

    [JsonProperty("ShopProductId")]
    public List<string> ShopProductIds { get; set; } = [.. shopProductIds];

    public AddMultipleShopProductStateCommand() : this(null!, []) { }

    public override void Execute(ModelCommandContext context)
    {
        // AddShopProduct throws on an id that already has a state, so a repeated id ends the loop
        // with the earlier ones already added.
        foreach (var id in ShopProductIds)
            ShopModel.Ref!.AddShopProduct(id, context.Time);
    }
}
