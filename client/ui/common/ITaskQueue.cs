namespace Corvel.Common;

/// <summary>Runs asynchronous jobs one after another.</summary>
public interface ITaskQueue
{
    /// <summary>Jobs that have not begun.</summary>
    int PendingTaskCount { get; }

    bool AllTasksCompleted { get; }

    /// <summary>Begins the job within the call if the queue is idle.</summary>
    void StartOrEnqueue(Func<Task> taskSource);

    Task WaitForAllTasksCompletedAsync(CancellationToken cancelToken);
}
