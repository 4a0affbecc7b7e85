namespace Corvel.Model.Gacha;

/// <summary>One pull.</summary>
public sealed class GachaOnePullCommand : BuyGachaPullsCommand
{
    public GachaOnePullCommand() { }

    public GachaOnePullCommand(
        PlayerInventory inventory,
        GachaModel gachaModel,
        IEventRuleBrokerModel eventRuleBroker,
        IAvailabilityResolverModel resolverModel,
        IIocProviderModel iocContainer,
        string gachaDefinitionId,
        bool useCostA)
        : base(inventory, gachaModel, eventRuleBroker, resolverModel, iocContainer, gachaDefinitionId, useCostA) { }

    protected override int PullCount => 1;

    protected override string? GetPrice(GachaDefinition definition, bool useCostA) =>
        useCostA ? definition.CostA : definition.CostB;
}
