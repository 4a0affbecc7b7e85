namespace Corvel.Common;

/// <summary>Task queues by name: jobs of one name follow each other, those of different names run side by side.</summary>
public interface ITaskQueueCollection
{
    /// <param name="cancelToken">Counts for the queue's whole life, from its first job on.</param>
    void StartOrEnqueueTask(string queueId, Func<Task> taskSource, CancellationToken cancelToken);

    /// <summary>Also lets those go first who wait for a single queue, since they may add a last job to it.</summary>
    Task WaitForAllTasksCompletedAsync(CancellationToken cancelToken);

    Task WaitForTaskQueueCompletedAsync(string queueId, CancellationToken cancelToken);
}
