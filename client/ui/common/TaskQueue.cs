namespace Corvel.Common;

using Corvel.UI;
using Corvel.Utilities;

/// <summary>
/// Runs jobs one after another. A failed job counts as done, and one that hangs holds the others back for a few seconds
/// only, so that no single animation can stop a battle.
/// </summary>
public sealed class TaskQueue : ITaskQueue
{
    const float TaskTimeoutSec = 4;

    readonly Queue<Func<Task>> _taskQueue = [];
    readonly CancellationToken _cancelToken;
    Task _currentTask = Task.CompletedTask;

    /// <param name="cancelToken">When it is cancelled, no further job begins.</param>
    public TaskQueue(CancellationToken cancelToken, params Func<Task>[] taskSources)
    {
        ArgumentNullException.ThrowIfNull(taskSources);
        _cancelToken = cancelToken;
        foreach (var taskSource in taskSources) StartOrEnqueue(taskSource);
    }

    public int PendingTaskCount => _taskQueue.Count;

    public bool AllTasksCompleted => _taskQueue.Count == 0 && _currentTask.IsCompleted;

    public void StartOrEnqueue(Func<Task> taskSource)
    {
        ArgumentNullException.ThrowIfNull(taskSource);
        if (AllTasksCompleted) RunFromAsync(taskSource).Forget();
        else _taskQueue.Enqueue(taskSource);
    }

    public Task WaitForAllTasksCompletedAsync(CancellationToken cancelToken) =>
        AsyncUtilities.TryWaitForConditionAsync(() => AllTasksCompleted, cancelToken);

    async Task RunFromAsync(Func<Task> first)
    {
        for (var taskSource = first; taskSource is not null; taskSource = Next())
        {
            var task = StartAsync(taskSource);
            _currentTask = task;
            task.Forget();
            await AsyncUtilities.TryWaitForConditionAsync(() => task.IsCompleted, _cancelToken, TaskTimeoutSec);
            // The queue was idle for a moment, and whoever used it runs what follows.
            if (_currentTask != task) return;
        }
    }

    Func<Task>? Next() => !_cancelToken.IsCancellationRequested && _taskQueue.TryDequeue(out var next) ? next : null;

    /// <summary>Turns an error before the first wait into a failed task.</summary>
    static async Task StartAsync(Func<Task> taskSource) => await taskSource();
}
