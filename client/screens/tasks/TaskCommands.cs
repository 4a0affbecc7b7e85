namespace Corvel.UI;

/// <summary>Turns to another page of the task list.</summary>
public sealed record SelectTaskListStateClientCommand : IClientCommand
{
    public TaskListViewState State;
}

/// <summary>Takes the pay for one task.</summary>
public sealed record ClaimTaskClientCommand : IClientCommand
{
    public ITaskModel? TaskModel;
}

/// <summary>Goes where the task can be done.</summary>
public sealed record GoToTaskClientCommand : IClientCommand
{
    public ITaskModel? TaskModel;
}

/// <summary>Opens one of the chests above the tasks.</summary>
public sealed record ClaimTaskChestClientCommand : IClientCommand
{
    public ICyclicTaskChestRewardModel? ChestModel;
}

/// <summary>Takes everything that is ready on the open page.</summary>
public sealed record ClaimAllTasksClientCommand : IClientCommand;
