/*
 * Fixes the shared purchase command to a count of one and to the prices for a single pull, while
 * BuyGachaPullsCommand does the rest.
 */
namespace Corvel.Model.Gacha;

/// <summary>One pull.</summary>
public sealed class GachaOnePullCommand(
    PlayerInventory inventory,
    GachaModel gachaModel,
    IEventRuleBrokerModel eventRuleBroker,
    IAvailabilityResolverModel resolverModel,
    IIocProviderModel iocContainer,
    string gachaDefinitionId,
    bool useCostA)
    : BuyGachaPullsCommand(inventory, gachaModel, eventRuleBroker, resolverModel, iocContainer, gachaDefinitionId, useCostA)
{
    public GachaOnePullCommand() : this(null!, null!, null!, null!, null!, "", false) { }

    protected override int PullCount => 1;

    /// <summary>
    /// Null passes through to the base when the definition has no such price.
    /// </summary>
    protected override string? GetPrice(GachaDefinition definition, bool useCostA) =>
        useCostA ? definition.CostA : definition.CostB;
}
