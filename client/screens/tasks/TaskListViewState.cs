namespace Corvel.UI;

/// <summary>The pages of the task list. Links name them.</summary>
public enum TaskListViewState
{
    Daily = 0,
    Weekly = 1,
    Achievement = 2,
}
