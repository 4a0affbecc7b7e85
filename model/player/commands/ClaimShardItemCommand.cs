namespace Corvel.Model;

using Newtonsoft.Json;

/// <summary>The player trades shards for characters out of the gacha that belongs to them.</summary>
public sealed class ClaimShardItemCommand : GachaPullModelCommandBase
{
    [JsonProperty] ModelRef<InventoryItemCollection>? _rewardInventory;
    [JsonProperty] ModelRef<PlayerInventory>? _inventory;
    [JsonProperty] ModelRef<GachaModel>? _gachaModel;
    [JsonProperty] ModelRef<InventoryItem>? _shardItem;
    [JsonProperty] ModelRef<IIocProviderModel>? _iocProvider;
    [JsonProperty] ModelRef<IAvailabilityResolverModel>? _resolverModel;
    [JsonProperty] int _amountClaimed;

    public ClaimShardItemCommand() { }

    public ClaimShardItemCommand(
        InventoryItemCollection rewardInventory,
        PlayerInventory inventory,
        InventoryItem shardItem,
        GachaModel gachaModel,
        IAvailabilityResolverModel resolverModel,
        IIocProviderModel iocContainer,
        int amountClaimed)
    {
        amountClaimed.ThrowIfNotPositive(nameof(amountClaimed));
        _rewardInventory = rewardInventory.ToRef();
        _inventory = inventory.ToRef();
        _gachaModel = gachaModel.ToRef();
        _shardItem = shardItem.ToRef();
        _iocProvider = iocContainer.ToRef();
        _resolverModel = resolverModel.ToRef();
        _amountClaimed = amountClaimed;
    }

    public static long GetRequiredShardAmount(IShardItem shardItem, int amountClaimed) =>
        shardItem.ShardClaimCost * amountClaimed;

    public static bool CanClaimShardItem(InventoryItem shardItem, InventoryItemCollection inventory, int amountClaimed) =>
        inventory.GetAmount(shardItem) >= GetRequiredShardAmount(shardItem, amountClaimed);

    public override void Execute(ModelCommandContext context)
    {
        var inventory = _inventory!.Ref!;
        var shards = _shardItem!.Ref!;
        if (!CanClaimShardItem(shards, inventory, _amountClaimed))
            throw new InvalidOperationException("Cannot claim shard items");
        var gacha = context.GetGachaProvider().GetGachaDefinitionWithId(shards.GachaId!);

        var rewards = new InventoryItemTransaction();
        for (var i = 0; i < _amountClaimed; i++)
        {
            var pulled = DrawCharacterId(
                gacha, _gachaModel!.Ref!, _resolverModel!.Ref!, _iocProvider!.Ref!, context, inventory);
            rewards.Add(CreateCharacter(pulled, context), 1);
        }
        var price = new InventoryItemTransaction();
        price.Add(shards, -GetRequiredShardAmount(shards, _amountClaimed));

        inventory.CommitTransaction(price);
        _rewardInventory!.Ref!.CommitTransaction(rewards);
        inventory.MergeItems();
    }
}
