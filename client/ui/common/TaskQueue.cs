namespace Corvel.Common;

/// <summary>
/// Runs jobs one after another. A failed job counts as done, and one that hangs holds the others back for a few seconds
/// only, so that no single animation can stop a battle.
/// </summary>
public sealed class TaskQueue : ITaskQueue
{
    /// <summary>How long a job can hold back the next one.</summary>
    const float TaskTimeoutSec = 4;

    /// <summary>How long anybody waits for a job after which nothing comes.</summary>
    const float GiveUpSec = 10;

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
        AsyncUtilities.WaitForConditionAsync(() => AllTasksCompleted, cancelToken);

    async Task RunFromAsync(Func<Task> first)
    {
        for (var taskSource = first; taskSource is not null; taskSource = Next())
        {
            var task = StartAsync(taskSource);
            _currentTask = task;
            task.Forget();
            var overdue = Time.Now + TaskTimeoutSec;
            await AsyncUtilities.TryWaitForConditionAsync(
                () => task.IsCompleted || (_taskQueue.Count > 0 && Time.Now >= overdue), _cancelToken, GiveUpSec);
            // The queue was idle for a moment, and whoever used it runs what follows.
            if (_currentTask != task) return;
        }
        if (!_currentTask.IsCompleted && !_cancelToken.IsCancellationRequested) GiveUp();
    }

    Func<Task>? Next() => !_cancelToken.IsCancellationRequested && _taskQueue.TryDequeue(out var next) ? next : null;

    void GiveUp()
    {
        Log.Error($"A job has not ended in {GiveUpSec} seconds; the others go on without it.");
        _currentTask = Task.CompletedTask;
    }

    /// <summary>Turns an error before the first wait into a failed task.</summary>
    static async Task StartAsync(Func<Task> taskSource) => await taskSource();
}
