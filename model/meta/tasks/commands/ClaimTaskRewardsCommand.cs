/*
 * Claims the reward of a task or an achievement as a model command, with the same path for both
 * through ITaskModel.
 */
namespace Corvel.Model;

using Newtonsoft.Json;

/// <summary>The player takes the pay for a task or for the next goal of an achievement.</summary>
public sealed class ClaimTaskRewardsCommand(ITaskModel taskModel, PlayerInventory playerInventory) : ModelCommand
{
    [JsonProperty("TaskModel")] ModelRef<ITaskModel>? _taskModel = taskModel?.ToRef();
    [JsonProperty("PlayerInventory")] ModelRef<PlayerInventory>? _playerInventory = playerInventory?.ToRef();

    public ClaimTaskRewardsCommand() : this(null!, null!) { }

    public override void Execute(ModelCommandContext context)
    {
        var task = _taskModel.GetRequired("TaskModel");
        var inventory = _playerInventory.GetRequired("PlayerInventory");
        // The check stands before the payment, so a repeated command for a task that is no longer
        // claimable throws instead of paying again.
        if (!task.IsClaimable(inventory.AsBlackboard()))
            throw new InvalidOperationException($"Trying to claim unclaimable task with id {task.DefinitionId}.");
        task.ClaimReward(context.ModelService, context.ContentManager, inventory);
    }
}
