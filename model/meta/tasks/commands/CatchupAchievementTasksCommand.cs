namespace Corvel.Model;

using Newtonsoft.Json;

/// <summary>Lets new achievements recognise what the player did before there was anybody to count it.</summary>
public sealed class CatchupAchievementTasksCommand : ModelCommand
{
    [JsonProperty]
    ModelRef<ITaskListModel>? _tasklist;

    [JsonProperty]
    ModelRef<InventoryItemCollection>? _playerInventory;

    [JsonProperty]
    ModelRef<IAvailabilityResolverModel>? _availabilityResolver;

    public CatchupAchievementTasksCommand()
    {
    }

    public CatchupAchievementTasksCommand(
        ITaskListModel tasklist, InventoryItemCollection playerInventory, IAvailabilityResolverModel availabilityResolver)
    {
        _tasklist = tasklist.ToRef();
        _playerInventory = playerInventory.ToRef();
        _availabilityResolver = availabilityResolver.ToRef();
    }

    public override void Execute(ModelCommandContext context) => _tasklist.GetRequired()
        .CatchupAchievementTasks(_playerInventory.GetRequired().AsBlackboard()!, _availabilityResolver.GetRequired());
}
