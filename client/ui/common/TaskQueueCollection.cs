/*
 * Keeps a separate job queue for each id, so that jobs wait only for others of their own id. The
 * first job for an id has the factory make its queue, which stays until Clear. Waits for a single
 * queue are listed, and the wait for all lets them end first.
 */
namespace Corvel.Common;

/// <inheritdoc />
public sealed class TaskQueueCollection : ITaskQueueCollection
{
    readonly Dictionary<string, ITaskQueue> _taskQueues = [];
    readonly Func<CancellationToken, ITaskQueue> _taskQueueFactory;
    /// <summary>
    /// Holds an id once for each wait in progress, so two waits on one queue need two removals.
    /// </summary>
    readonly List<string> _individuallyAwaitedTaskQueueCompletions = [];

    public TaskQueueCollection(Func<CancellationToken, ITaskQueue> taskQueueFactory)
    {
        ArgumentNullException.ThrowIfNull(taskQueueFactory);
        _taskQueueFactory = taskQueueFactory;
    }

    public int PendingTaskCount => _taskQueues.Values.Sum(queue => queue.PendingTaskCount);

    public void StartOrEnqueueTask(string queueId, Func<Task> taskSource, CancellationToken cancelToken)
    {
        ArgumentNullException.ThrowIfNull(queueId);
        // The token is used only when the id is new; an existing queue keeps the one it was made
        // with.
        if (!_taskQueues.TryGetValue(queueId, out var queue))
            _taskQueues.Add(queueId, queue = _taskQueueFactory(cancelToken));
        queue.StartOrEnqueue(taskSource);
    }

    public async Task WaitForTaskQueueCompletedAsync(string queueId, CancellationToken cancelToken)
    {
        if (!_taskQueues.TryGetValue(queueId, out var queue)) return;
        _individuallyAwaitedTaskQueueCompletions.Add(queueId);
        try
        {
            await queue.WaitForAllTasksCompletedAsync(cancelToken);
        }
        finally
        {
            // Runs after cancellation or failure too, since an entry left behind would hold up
            // WaitForAllTasksCompletedAsync.
            _individuallyAwaitedTaskQueueCompletions.Remove(queueId);
        }
    }

    public async Task WaitForAllTasksCompletedAsync(CancellationToken cancelToken)
    {
        // The queues are gathered only after this wait, so those created during it are included.
        await AsyncUtilities.WaitForConditionAsync(() => _individuallyAwaitedTaskQueueCompletions.Count == 0, cancelToken);
        await Task.WhenAll(_taskQueues.Values.Select(queue => queue.WaitForAllTasksCompletedAsync(cancelToken)));
    }

    public void ThrowIfAnyTasksNotCompleted()
    {
        foreach (var (queueId, queue) in _taskQueues)
        {
            if (!queue.AllTasksCompleted)
                throw new InvalidOperationException($"TaskQueue with id {queueId} still has {queue.PendingTaskCount} tasks!");
        }
    }

    /// <summary>Forgets all queues; jobs that have been given to them still run.</summary>
    public void Clear()
    {
        _taskQueues.Clear();
        _individuallyAwaitedTaskQueueCompletions.Clear();
    }
}
