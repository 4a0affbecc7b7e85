/*
 * Runs a fixed list of work items serially or in parallel, times each one and passes faults and
 * run times to the builder. RunAsync calls the subclass's RunTasks, which sends the items it
 * starts through RunTask, and then settles _source, the task that GetTask hands out. Items enter
 * CompletedTasks as they end, and progress falls back on their count when estimates are missing. A
 * sequence is itself an item, so sequences can nest.
 */
namespace Orlend.Sdk.Tasks;

using System.Collections.Concurrent;
using System.Diagnostics;

/// <summary>Runs its items, times each and lets the builder's listeners decide whether a failure stops the run.</summary>
public abstract class TaskSequence : ITaskSequenceSource
{
    protected readonly IReadOnlyList<ITaskSequenceItem> Tasks;
    protected readonly ILoggingService Log;
    protected readonly ConcurrentQueue<ITaskSequenceItem> CompletedTasks = [];
    /// <summary>
    /// Continuations run asynchronously so that code waiting on GetTask does not run inside
    /// RunAsync.
    /// </summary>
    readonly TaskCompletionSource<bool> _source = new(TaskCreationOptions.RunContinuationsAsynchronously);
    readonly TaskSequenceBuilder _builder;

    protected TaskSequence(IEnumerable<ITaskSequenceItem> tasks, ILoggingService log, TaskSequenceBuilder builder)
    {
        ArgumentNullException.ThrowIfNull(tasks);
        Tasks = [.. tasks];
        if (Tasks.Count == 0) throw new ArgumentException("At least one task must be provided", nameof(tasks));
        Log = log;
        _builder = builder;
    }

    public virtual async Task RunAsync(CancellationToken token)
    {
        Log.Info(() => $"Running {Tasks.Count} in (running in {GetType().Name})");
        try
        {
            await RunTasks(token).ConfigureAwait(false);
            // Also reached after a cancellation that RunTask or the serial loop absorbed. The Try
            // form lets a second run keep the first outcome without throwing.
            _source.TrySetResult(true);
        }
        catch (Exception exception)
        {
            _source.TrySetException(exception);
            // The caller of this run hears of the failure; nobody has to ask GetTask as well.
            _ = _source.Task.Exception;
            throw;
        }
    }

    /// <summary>The items report when they are slow; their sequence does not repeat it.</summary>
    public virtual int WarningThresholdMs => int.MaxValue;

    public abstract float Progress { get; }

    public abstract int EstimatedTotalTimeMs { get; }

    public virtual Task GetTask() => _source.Task;

    /// <summary>
    /// One item with 0 is enough to switch the whole sequence to counting.
    /// </summary>
    protected bool HasEstimates => Tasks.All(item => item.EstimatedTotalTimeMs != 0);

    protected float CompletedShare => (float)CompletedTasks.Count / Tasks.Count;

    protected abstract Task RunTasks(CancellationToken token);

    protected async Task RunTask(ITaskSequenceItem item, CancellationToken token)
    {
        var name = item.GetType().Name;
        if (item.Progress > 0) Log.Warn(() => $"Task {name} returned non-zero progress before it was started.");

        var stopwatch = Stopwatch.StartNew();
        var status = TaskStatus.RanToCompletion;
        try
        {
            await item.RunAsync(token).ConfigureAwait(false);
        }
        catch (OperationCanceledException)
        {
            // A cancelled item still counts as completed and does not stop the run by itself.
            status = TaskStatus.Canceled;
        }
        catch (Exception exception)
        {
            status = TaskStatus.Faulted;
            var fault = new SequenceItemFaultedEventArgs(item, exception);
            _builder.FireTaskFaultedEvent(fault);
            // The listeners have run by now. Unless ThrowException is set, the failure ends here
            // and the item counts as completed.
            if (fault.ThrowException) throw;
        }
        var elapsedMs = (int)stopwatch.ElapsedMilliseconds;
        CompletedTasks.Enqueue(item);
        if (item is not ITaskSequenceSource)
            Report(item, elapsedMs, () => $"Task {name} (running in {GetType().Name}) took {elapsedMs} ms, final status {status}");
    }

    void Report(ITaskSequenceItem item, int elapsedMs, LogEntryDelegate message)
    {
        _builder.FireTaskCompletedEvent(new(item, elapsedMs));
        if (elapsedMs < item.WarningThresholdMs)
        {
            Log.Debug(message);
            return;
        }
        _builder.FireLongRunningTaskCompletedEvent(new(item, elapsedMs));
        Log.Warn(message);
    }
}

/// <summary>One item after another; the first failure ends the run, a cancellation skips the rest.</summary>
public sealed class SerialTaskSequence(IEnumerable<ITaskSequenceItem> tasks, ILoggingService log, TaskSequenceBuilder builder)
    : TaskSequence(tasks, log, builder)
{
    /// <summary>
    /// Weighted by estimate: items of 100 and 300 ms at 1 and 0.5 give (100 + 150) / 400 = 0.625.
    /// </summary>
    public override float Progress => HasEstimates
        ? Tasks.Sum(item => item.Progress * item.EstimatedTotalTimeMs) / Tasks.Sum(item => (float)item.EstimatedTotalTimeMs)
        : CompletedShare;

    public override int EstimatedTotalTimeMs => HasEstimates ? Tasks.Sum(item => item.EstimatedTotalTimeMs) : 0;

    protected override async Task RunTasks(CancellationToken token)
    {
        foreach (var item in Tasks)
        {
            if (token.IsCancellationRequested) return;
            try
            {
                await RunTask(item, token).ConfigureAwait(false);
            }
            catch (Exception exception)
            {
                // Wrapped so that a serial run fails with the same exception type as a parallel
                // one.
                throw new AggregateException(exception);
            }
        }
    }
}

/// <summary>All items at once; the run ends with the last of them and fails with all their failures.</summary>
public sealed class ParallelTaskSequence(IEnumerable<ITaskSequenceItem> tasks, ILoggingService log, TaskSequenceBuilder builder)
    : TaskSequence(tasks, log, builder)
{
    /// <summary>
    /// The item furthest behind decides: 0.9, 0.2 and a completed item give 0.2. A completed item
    /// counts as 1 whatever it reports.
    /// </summary>
    public override float Progress => HasEstimates
        ? Tasks.Min(item => CompletedTasks.Contains(item) ? 1 : System.Math.Min(1, item.Progress))
        : CompletedShare;

    public override int EstimatedTotalTimeMs => HasEstimates ? Tasks.Max(item => item.EstimatedTotalTimeMs) : 0;

    protected override async Task RunTasks(CancellationToken token)
    {
        // ToList starts every item once; a lazy query would start them again each time it is
        // enumerated below.
        var runs = Tasks.Select(item => RunTask(item, token)).ToList();
        // Plain awaiting would rethrow one failure only, so the throw is suppressed and the
        // failures are collected from the runs.
        await Task.WhenAll(runs).ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);
        var failures = runs.Where(run => run.IsFaulted).Select(run => run.Exception!.InnerException!).ToList();
        if (failures.Count > 0) throw new AggregateException(failures);
    }
}
