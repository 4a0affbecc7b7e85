namespace Corvel.Model;

using Newtonsoft.Json;

/// <summary>The player uses charges of a generator item; what they make waits to be collected.</summary>
public sealed class ClaimResourceGeneratorItemCommand : ModelCommand
{
    [JsonProperty] ModelRef<PlayerModel>? _player;
    [JsonProperty] ModelRef<InventoryItem>? _generatorItem;
    [JsonProperty] int _amountClaimed;

    public ClaimResourceGeneratorItemCommand() { }

    public ClaimResourceGeneratorItemCommand(PlayerModel player, InventoryItem generatorItem, int amountClaimed)
    {
        amountClaimed.ThrowIfNotPositive(nameof(amountClaimed));
        _player = player.ToRef();
        _generatorItem = generatorItem.ToRef();
        _amountClaimed = amountClaimed;
    }

    public override void Execute(ModelCommandContext context)
    {
        var player = _player!.Ref!;
        var item = _generatorItem!.Ref!;
        item.GeneratorId.ThrowIfNull(nameof(item.GeneratorId));
        var generator = player.ResourceGenerator.GetGenerator(item.GeneratorId)
            ?? throw new InvalidOperationException($"The player has no generator {item.GeneratorId}.");
        var definition = context.GetGameData().GetResourceGeneratorDefinition(generator.Name, generator.Level)
            ?? throw new InvalidOperationException($"There is no generator {generator.Name} of level {generator.Level}.");
        if (!ClaimGeneratorItemHelper.CanClaimResources(player.MainInventory, item, definition.Name, _amountClaimed))
            throw new InvalidOperationException("Trying to claim resources but cannot claim");

        var generated = ClaimGeneratorItemHelper.GetAmountGenerated(item, definition, _amountClaimed, context.ContentManager);
        var pending = player.Rewards ?? new InventoryItemCollection();
        var rewards = pending.FindOrCreateTransactionFromDefinitions([generated], context.ModelService, context.ContentManager);
        var cost = new InventoryItemTransaction();
        cost.Add(item, -_amountClaimed);
        if (!player.MainInventory.ValidateTransaction(cost))
            throw new InvalidOperationException("Can't validate cost of use of resource gen item");
        if (!pending.ValidateTransaction(rewards))
            throw new InvalidOperationException("Can't validate increase of resource gen item rewards");

        player.Rewards = pending;
        player.MainInventory.CommitTransaction(cost);
        pending.CommitTransaction(rewards);
        player.MainInventory.MergeItems();
    }
}
