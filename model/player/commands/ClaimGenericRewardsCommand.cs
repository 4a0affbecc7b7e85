namespace Corvel.Model;

using Newtonsoft.Json;

/// <summary>The player collects everything that waits, and sees what the loot drops among it hold.</summary>
public sealed class ClaimGenericRewardsCommand(PlayerModel playerModel) : ModelCommand
{
    public const string SeedId = "Default";

    [JsonProperty("PlayerModel")] ModelRef<PlayerModel>? _playerModel = playerModel?.ToRef();

    public ClaimGenericRewardsCommand() : this(null!) { }

    public override void Execute(ModelCommandContext context)
    {
        var player = _playerModel!.Ref!;
        if (player.Rewards is null) throw new InvalidOperationException("No rewards initialized");
        var opener = new LootDropOpener(
            player.GachaModel,
            player.Seed.GenerateRandom(SeedCategoryType.GenericRewards, SeedId),
            autoSaveMissedPulls: true,
            player.AvailabilityResolver);
        var rewards = InventoryParser.OpenLootDrops(player.Rewards, context.ContentManager, opener, context.ModelService);
        if (!player.MainInventory.CommitTransaction(rewards.CreateTransaction()))
            throw new InvalidOperationException("Commit transaction failure");
        player.Seed.IncrementSeed(SeedCategoryType.GenericRewards, SeedId);
        player.Rewards.Clear();
    }
}
