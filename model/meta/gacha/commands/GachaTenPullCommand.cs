/*
 * Fixes the shared purchase command to a count of ten and to the prices for ten pulls, while
 * BuyGachaPullsCommand does the rest.
 */
namespace Corvel.Model.Gacha;

/// <summary>Ten pulls at a price of their own. Each is drawn by itself.</summary>
public sealed class GachaTenPullCommand(
    PlayerInventory inventory,
    GachaModel gachaModel,
    IEventRuleBrokerModel eventRuleBroker,
    IAvailabilityResolverModel resolverModel,
    IIocProviderModel iocContainer,
    string gachaDefinitionId,
    bool useCostA)
    : BuyGachaPullsCommand(inventory, gachaModel, eventRuleBroker, resolverModel, iocContainer, gachaDefinitionId, useCostA)
{
    public GachaTenPullCommand() : this(null!, null!, null!, null!, null!, "", false) { }

    protected override int PullCount => 10;

    /// <summary>
    /// The price is read from fields of its own and not worked out as ten times CostA or CostB.
    /// </summary>
    protected override string? GetPrice(GachaDefinition definition, bool useCostA) =>
        useCostA ? definition.TenCostA : definition.TenCostB;
}
