namespace Corvel.Model;

using Newtonsoft.Json;

/// <summary>The player takes the pay for a task or for the next goal of an achievement.</summary>
public sealed class ClaimTaskRewardsCommand : ModelCommand
{
    [JsonProperty("TaskModel")] ModelRef<ITaskModel>? _taskModel;
    [JsonProperty("PlayerInventory")] ModelRef<PlayerInventory>? _playerInventory;

    public ClaimTaskRewardsCommand() { }

    public ClaimTaskRewardsCommand(ITaskModel taskModel, PlayerInventory playerInventory)
    {
        _taskModel = taskModel.ToRef();
        _playerInventory = playerInventory.ToRef();
    }

    public override void Execute(ModelCommandContext context)
    {
        var task = _taskModel.GetRequired("TaskModel");
        var inventory = _playerInventory.GetRequired("PlayerInventory");
        if (!task.IsClaimable(inventory.AsBlackboard()))
            throw new InvalidOperationException($"Trying to claim unclaimable task with id {task.DefinitionId}.");
        task.ClaimReward(context.ModelService, context.ContentManager, inventory);
    }
}
