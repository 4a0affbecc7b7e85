/*
 * Starts a new cycle for one recurring type. Execute refuses to run before the stored reset time,
 * then resets the state of today's products of that type, stores the next reset time and
 * increments the seed of the type's category.
 */
namespace Corvel.Model.Shop;

using Newtonsoft.Json;

/// <summary>A day, week or month has passed: its products are sold anew.</summary>
public sealed class ResetRecurringShopProductsCommand : ModelCommand
{
    [JsonProperty] ModelRef<SeedModel>? _seeds;
    [JsonProperty] ModelRef<CorvelShopModel>? _shopModel;
    [JsonProperty] ProductRecurringType _typeToReset;

    public ResetRecurringShopProductsCommand() { }

    public ResetRecurringShopProductsCommand(IRandomModelProvider seeds, CorvelShopModel shopModel, ProductRecurringType typeToReset)
    {
        seeds.ThrowIfNull("randomModelProvider");
        if (typeToReset == ProductRecurringType.NotRecurring)
            throw new System.ComponentModel.InvalidEnumArgumentException($"Trying to reset a recurring offer with {typeToReset}");
        // The cast demands that the provider is a SeedModel, because the command stores a
        // reference to that model; another implementation throws here.
        _seeds = ((SeedModel)seeds).ToRef();
        _shopModel = shopModel.ToRef();
        _typeToReset = typeToReset;
    }

    public override void Execute(ModelCommandContext context)
    {
        var (shop, config) = (_shopModel.GetRequired(), context.GetConfigProvider());
        if (context.Time < shop.GetResetCycleTimeStamp(_typeToReset))
            throw new InvalidOperationException($"Trying to reset a shop products of type {_typeToReset} before its reset time.");
        foreach (var product in context.GetShopData().GetTodaysProducts(config, context.Time).Where(product => product.RecurringType == _typeToReset))
            shop.ResetProductState(product.Id);
        // Reckoned from the current time and not from the old timestamp, so a player who was away
        // for several cycles gets one reset.
        shop.SetResetCycleTimeStamp(_typeToReset, CorvelShopModel.GetNextReset(_typeToReset, config, context.Time));
        _seeds.GetRequired().IncrementCategorySeed(_typeToReset.ToSeedCategoryType());
    }
}
