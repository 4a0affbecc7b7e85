/*
 * Claims a task chest as a model command, moving its reward into the player's separate reward
 * collection rather than straight into the inventory.
 */
namespace Corvel.Model;

using Newtonsoft.Json;

/// <summary>The player opens a chest of the task list. What it holds waits to be collected, since it may hold loot drops.</summary>
public sealed class ClaimCyclicTaskChestRewardsCommand(
    ICyclicTaskChestRewardModel taskChestReward, PlayerInventory playerInventory, PlayerModel player) : ModelCommand
{
    [JsonProperty("TaskChestReward")] ModelRef<ICyclicTaskChestRewardModel>? _taskChestReward = taskChestReward?.ToRef();
    [JsonProperty("PlayerInventory")] ModelRef<PlayerInventory>? _playerInventory = playerInventory?.ToRef();
    [JsonProperty("PlayerModel")] ModelRef<PlayerModel>? _playerModel = player?.ToRef();

    /// <summary>
    /// Serves deserialization, which creates the command empty and then sets the three references
    /// by their JSON names.
    /// </summary>
    public ClaimCyclicTaskChestRewardsCommand() : this(null!, null!, null!) { }

    public override void Execute(ModelCommandContext context)
    {
        var chest = _taskChestReward.GetRequired("TaskChestReward");
        var inventory = _playerInventory.GetRequired("PlayerInventory");
        var player = _playerModel.GetRequired("PlayerModel");
        // Checked before anything changes, so a refused claim does not even create the reward
        // collection.
        if (!chest.IsClaimable(inventory))
            throw new InvalidOperationException("Trying to claim a CyclicTaskChestReward with id " + chest.DefinitionId);
        // An existing collection is kept, so rewards that still wait there are not lost when
        // another chest is opened.
        player.Rewards ??= context.ModelService.Create<InventoryItemCollection>();
        chest.ClaimReward(context.ModelService, context.ContentManager, inventory, player.Rewards);
    }
}
