namespace Corvel.Model;

using Newtonsoft.Json;

/// <summary>Starts the day's and the week's tasks over when their time has come.</summary>
public sealed class HandleResetCycleCommand(TaskListModel taskList, PlayerInventory inventory) : ModelCommand
{
    [JsonProperty("TaskList")] ModelRef<TaskListModel>? _taskList = taskList?.ToRef();
    [JsonProperty("Inventory")] ModelRef<PlayerInventory>? _inventory = inventory?.ToRef();

    public HandleResetCycleCommand() : this(null!, null!) { }

    public override void Execute(ModelCommandContext context) => _taskList.GetRequired("TaskList")
        .HandleResetCycle(context.GetConfigProvider(), _inventory.GetRequired("Inventory"), context.Time);
}
