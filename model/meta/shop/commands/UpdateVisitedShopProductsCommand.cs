/*
 * Marks products as visited in the shop model, after checking that each id belongs to a product on
 * the stalls today.
 */
namespace Corvel.Model.Shop;

using Newtonsoft.Json;

/// <summary>The player has looked at some products.</summary>
public sealed class UpdateVisitedShopProductsCommand : ModelCommand
{
    [JsonProperty] ModelRef<CorvelShopModel>? _shopModel;
    [JsonProperty] List<string> _shopProductIds = [];

    public UpdateVisitedShopProductsCommand() { }

    public UpdateVisitedShopProductsCommand(CorvelShopModel shopModel, IEnumerable<string> shopProductIds)
    {
        shopProductIds.ThrowIfNull(nameof(shopProductIds));
        _shopModel = shopModel.ToRef();
        // Copied, so later changes to the caller's collection don't reach the command.
        _shopProductIds = [.. shopProductIds];
    }

    public override void Execute(ModelCommandContext context)
    {
        var known = context.GetShopData().GetTodaysProducts(context.GetConfigProvider(), context.Time).Select(product => product.Id).ToHashSet();
        // One unknown id refuses the whole list before anything is marked; an empty list passes.
        if (_shopProductIds.Find(id => !known.Contains(id)) is { } unknown)
            throw new InvalidOperationException($"Trying to mark a shop product with invalid id {unknown} as visited");
        _shopModel.GetRequired().MarkShopProductsAsVisited(_shopProductIds);
    }
}
