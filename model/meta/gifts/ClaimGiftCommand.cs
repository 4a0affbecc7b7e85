namespace Corvel.Model;

using Newtonsoft.Json;

/// <summary>The player unwraps a gift, once.</summary>
public sealed class ClaimGiftCommand(
    InventoryItemCollection inventory, IAvailabilityResolverModel availabilityResolver, string giftDefinitionId) : ModelCommand
{
    [JsonProperty] ModelRef<InventoryItemCollection>? _inventory = inventory?.ToRef();
    [JsonProperty] ModelRef<IAvailabilityResolverModel>? _availabilityResolver = availabilityResolver?.ToRef();
    [JsonProperty] string _giftDefinitionId = giftDefinitionId;

    public ClaimGiftCommand() : this(null!, null!, "") { }

    public override void Execute(ModelCommandContext context)
    {
        var (inventory, resolver) = (_inventory.GetRequired(), _availabilityResolver.GetRequired());
        var gift = context.GetShopData().GetGiftDefinitionWithId(_giftDefinitionId);
        var blackboard = inventory.AsBlackboard();
        if (GiftHelper.GetGiftState(gift, blackboard))
            throw new InvalidOperationException("Trying to claim a claimed gift with Id " + _giftDefinitionId);
        if (!resolver.IsDefinitionAvailable(gift, context.Time))
            throw new InvalidOperationException("Trying to claim an unavailable gift with Id " + _giftDefinitionId);
        if (!resolver.EvaluateRule(gift.ClaimableRule!))
            throw new InvalidOperationException("Trying to claim an unclaimable gift with Id " + _giftDefinitionId);

        var reward = InventoryParser.CreateInventoryFromString(gift.Reward!, context.ContentManager, context.ModelService, null);
        if (inventory.CommitTransaction(reward.CreateTransaction()))
            GiftHelper.SetGiftState(gift, true, blackboard);
        else
            context.BroxContext.LoggingService.Error(() =>
                $"Gift transaction failed for giftDefinitionId {_giftDefinitionId}. Please check the gift reward definition.");
    }
}
