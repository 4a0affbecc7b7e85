namespace Corvel.Model;

using Newtonsoft.Json;

/// <summary>Starts the day's and the week's tasks over when their time has come.</summary>
public sealed class HandleResetCycleCommand : ModelCommand
{
    [JsonProperty("TaskList")] ModelRef<TaskListModel>? _taskList;
    [JsonProperty("Inventory")] ModelRef<PlayerInventory>? _inventory;

    public HandleResetCycleCommand() { }

    public HandleResetCycleCommand(TaskListModel taskList, PlayerInventory inventory)
    {
        _taskList = taskList.ToRef();
        _inventory = inventory.ToRef();
    }

    public override void Execute(ModelCommandContext context) => _taskList.GetRequired("TaskList")
        .HandleResetCycle(context.GetConfigProvider(), _inventory.GetRequired("Inventory"), context.Time);
}
