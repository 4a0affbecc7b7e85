namespace Corvel.Model.Gacha;

/// <summary>Ten pulls at a price of their own. Each is drawn by itself.</summary>
public sealed class GachaTenPullCommand : BuyGachaPullsCommand
{
    public GachaTenPullCommand() { }

    public GachaTenPullCommand(
        PlayerInventory inventory,
        GachaModel gachaModel,
        IEventRuleBrokerModel eventRuleBroker,
        IAvailabilityResolverModel resolverModel,
        IIocProviderModel iocContainer,
        string gachaDefinitionId,
        bool useCostA)
        : base(inventory, gachaModel, eventRuleBroker, resolverModel, iocContainer, gachaDefinitionId, useCostA) { }

    protected override int PullCount => 10;

    protected override string? GetPrice(GachaDefinition definition, bool useCostA) =>
        useCostA ? definition.TenCostA : definition.TenCostB;
}
