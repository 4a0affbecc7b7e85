/*
 * Runs the achievement catch-up of the task list as a model command, passing it the blackboard of
 * the given inventory and the availability resolver.
 */
namespace Corvel.Model;

using Newtonsoft.Json;

/// <summary>Lets new achievements recognise what the player did before there was anybody to count it.</summary>
public sealed class CatchupAchievementTasksCommand(
    ITaskListModel tasklist, InventoryItemCollection playerInventory, IAvailabilityResolverModel availabilityResolver)
    : ModelCommand
{
    /// <summary>
    /// The references tolerate null because the parameterless constructor passes nulls;
    /// deserialization then fills these fields.
    /// </summary>
    [JsonProperty] ModelRef<ITaskListModel>? _tasklist = tasklist?.ToRef();
    [JsonProperty] ModelRef<InventoryItemCollection>? _playerInventory = playerInventory?.ToRef();
    [JsonProperty] ModelRef<IAvailabilityResolverModel>? _availabilityResolver = availabilityResolver?.ToRef();

    public CatchupAchievementTasksCommand() : this(null!, null!, null!) { }

    public override void Execute(ModelCommandContext context) => _tasklist.GetRequired()
        .CatchupAchievementTasks(_playerInventory.GetRequired().AsBlackboard(), _availabilityResolver.GetRequired());
}
