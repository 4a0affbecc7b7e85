/*
 * Turns a gacha definition into one new character item for the commands derived from it.
 * SelectGachaItem takes a promised id from the gacha model when there is one; otherwise
 * DrawCharacterId draws a pool, chooses the weights and draws an id from that pool. Either id ends
 * in CreateCharacter.
 */
namespace Corvel.Model.Gacha;

using Newtonsoft.Json;

/// <summary>Draws characters. All draws of one command share the weights that depend on what the player owns.</summary>
public abstract class GachaPullModelCommandBase : ModelCommand
{
    /// <summary>
    /// Made by the first draw from a pool with variable probability and then reused, so the
    /// inventory passed to that draw serves the later ones too.
    /// </summary>
    [JsonIgnore] VariableProbabilityWeightResolver? _variableWeights;

    /// <summary>A character that a tutorial has promised comes first, and no generator moves for it.</summary>
    protected InventoryItem SelectGachaItem(
        GachaDefinition gachaDefinition,
        GachaModel gachaModel,
        IAvailabilityResolverModel resolver,
        IIocProviderModel iocProvider,
        ModelCommandContext context,
        PlayerInventory inventory) => CreateCharacter(
            gachaModel.TryPopOverridedCharacterId(out var promised)
                ? promised
                : DrawCharacterId(gachaDefinition, gachaModel, resolver, iocProvider, context, inventory),
            context);

    protected string DrawCharacterId(
        GachaDefinition gachaDefinition,
        GachaModel gachaModel,
        IAvailabilityResolverModel resolver,
        IIocProviderModel iocProvider,
        ModelCommandContext context,
        PlayerInventory inventory)
    {
        // The pool's name is drawn first and then resolved, at the same context time that the item
        // draw below uses.
        var pool = context.GetGachaProvider().GetGachaPoolDefinitionWithPoolName(
            gachaModel.SelectRandomPool(gachaDefinition, context.Time).PoolName, resolver, context.Time);
        IWeightResolver weights = pool.UseVariableProbability
            ? _variableWeights ??= new VariableProbabilityWeightResolver(context.GetGameData(), inventory)
            : new DefaultWeightResolver();
        return gachaModel.SelectRandomItem(
            pool, resolver, weights, iocProvider.GetRequiredSingleton<IPromotionQueryService>(), context.Time).ItemId;
    }

    /// <summary>
    /// Only makes the item; putting it into an inventory is left to the caller.
    /// </summary>
    protected static InventoryItem CreateCharacter(string id, ModelCommandContext context)
    {
        var character = context.ModelService.Create<InventoryItem>();
        character.InitWithParams(id, ItemType.Character, context.ContentManager);
        return character;
    }
}
