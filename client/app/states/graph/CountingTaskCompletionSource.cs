/*
 * Counts operations through paired Start and Complete calls and ends its task with the total once
 * none is running. After that both methods throw, so everything to be followed must be started
 * before the last running operation completes.
 */
namespace Orlend.Sdk.StateManagement.Dravo;

/// <summary>Completes when everything that was started has ended, and tells how much that was.</summary>
public sealed class CountingTaskCompletionSource
{
    readonly TaskCompletionSource<int> _taskCompletionSource = new();
    int _runningTasks, _totalTasks;
    bool _completed;

    public Task<int> Task => _taskCompletionSource.Task;

    public void Start()
    {
        if (_completed)
            throw new InvalidOperationException("CountingTaskCompletionSource has completed. New operations cannot be started.");
        _runningTasks++;
        _totalTasks++;
    }

    public void Complete()
    {
        if (_completed)
            throw new InvalidOperationException(
                "CountingTaskCompletionSource has already completed. Each operation to be followed must call Start() and Complete() exactly once.");
        if (_runningTasks == 0)
            throw new InvalidOperationException(
                "Calls to CountingTaskCompletionSource.Complete() have exceeded those to Start(). Each operation that is followed must call Start() before Complete().");
        // After two starts the first Complete leaves one running and returns; the second reaches
        // zero and gives the result 2.
        if (--_runningTasks > 0) return;
        _completed = true;
        // Code awaiting the task may continue inside this call, so _completed is set before it.
        _taskCompletionSource.SetResult(_totalTasks);
    }
}
