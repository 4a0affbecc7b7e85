namespace Corvel.Model;

using Newtonsoft.Json;

/// <summary>The player opens a chest of the task list. What it holds waits to be collected, since it may hold loot drops.</summary>
public sealed class ClaimCyclicTaskChestRewardsCommand : ModelCommand
{
    [JsonProperty("TaskChestReward")] ModelRef<ICyclicTaskChestRewardModel>? _taskChestReward;
    [JsonProperty("PlayerInventory")] ModelRef<PlayerInventory>? _playerInventory;
    [JsonProperty("PlayerModel")] ModelRef<PlayerModel>? _playerModel;

    public ClaimCyclicTaskChestRewardsCommand() { }

    public ClaimCyclicTaskChestRewardsCommand(ICyclicTaskChestRewardModel taskChestReward, PlayerInventory playerInventory, PlayerModel player)
    {
        _taskChestReward = taskChestReward.ToRef();
        _playerInventory = playerInventory.ToRef();
        _playerModel = player.ToRef();
    }

    public override void Execute(ModelCommandContext context)
    {
        var chest = _taskChestReward.GetRequired("TaskChestReward");
        var inventory = _playerInventory.GetRequired("PlayerInventory");
        var player = _playerModel.GetRequired("PlayerModel");
        if (!chest.IsClaimable(inventory))
            throw new InvalidOperationException("Trying to claim a CyclicTaskChestReward with id " + chest.DefinitionId);
        player.Rewards ??= context.ModelService.Create<InventoryItemCollection>();
        chest.ClaimReward(context.ModelService, context.ContentManager, inventory, player.Rewards);
    }
}
