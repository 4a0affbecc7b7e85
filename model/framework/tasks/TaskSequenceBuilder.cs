/*
 * Assembles serial and parallel sequences of tasks into a tree, and hands out the task of its
 * root. RunSerial and RunParallel give each new sequence this builder, whose Fire methods raise
 * the events with the builder as sender, so one subscription here can serve the whole tree. Build
 * must come before GetTask, and succeeds once per instance.
 */
namespace Orlend.Sdk.Tasks;

public interface ITaskSequenceBuilder
{
    event EventHandler<SequenceItemCompletionEventArgs>? OnTaskCompleted;

    event EventHandler<SequenceItemCompletionEventArgs>? OnLongRunningTaskCompleted;

    event EventHandler<SequenceItemFaultedEventArgs>? OnTaskFaulted;

    ITaskSequenceSource RunSerial(IEnumerable<ITaskSequenceItem> tasks);

    ITaskSequenceSource RunParallel(IEnumerable<ITaskSequenceItem> tasks);

    ITaskSequenceItem Build(ITaskSequenceSource taskSource);

    Task GetTask();
}

/// <summary>Puts one tree of sequences together and reports on all its items.</summary>
public sealed class TaskSequenceBuilder(ILoggingService log) : ITaskSequenceBuilder
{
    ITaskSequenceSource? _taskSource;

    public event EventHandler<SequenceItemCompletionEventArgs>? OnTaskCompleted;

    public event EventHandler<SequenceItemCompletionEventArgs>? OnLongRunningTaskCompleted;

    public event EventHandler<SequenceItemFaultedEventArgs>? OnTaskFaulted;

    /// <summary>
    /// Creates a sequence but does not make it the root; the result can be nested in another
    /// sequence or passed to Build.
    /// </summary>
    public ITaskSequenceSource RunSerial(IEnumerable<ITaskSequenceItem> tasks) => new SerialTaskSequence(tasks, log, this);

    public ITaskSequenceSource RunParallel(IEnumerable<ITaskSequenceItem> tasks) => new ParallelTaskSequence(tasks, log, this);

    /// <summary>Names the root of the tree.</summary>
    public ITaskSequenceItem Build(ITaskSequenceSource taskSource)
    {
        ArgumentNullException.ThrowIfNull(taskSource);
        // A second call throws and leaves the first root in place, so GetTask keeps answering for
        // the same tree.
        if (_taskSource is not null)
            throw new InvalidOperationException(
                "This instance has already been used to build a sequence. Create a new instance instead.");
        return _taskSource = taskSource;
    }

    public Task GetTask() => _taskSource?.GetTask()
        ?? throw new InvalidOperationException("Use Build(ITaskSequenceSource taskSource) before getting the task source");

    /// <summary>
    /// Public on the class but absent from ITaskSequenceBuilder, so holders of the interface can
    /// subscribe but not raise. Without subscribers it does nothing.
    /// </summary>
    public void FireTaskCompletedEvent(SequenceItemCompletionEventArgs args) => OnTaskCompleted?.Invoke(this, args);

    public void FireLongRunningTaskCompletedEvent(SequenceItemCompletionEventArgs args) => OnLongRunningTaskCompleted?.Invoke(this, args);

    public void FireTaskFaultedEvent(SequenceItemFaultedEventArgs args) => OnTaskFaulted?.Invoke(this, args);
}

public sealed class SequenceItemCompletionEventArgs(ITaskSequenceItem item, int elapsedTimeMs) : EventArgs
{
    public ITaskSequenceItem Item { get; } = item;

    public int ElapsedTimeMs { get; } = elapsedTimeMs;
}

/// <summary>
/// Handlers of one raise share this object: once one calls SuppressException, ThrowException reads
/// false for later handlers and for the code that raised the event. Nothing sets it back to true.
/// </summary>
public sealed class SequenceItemFaultedEventArgs(ITaskSequenceItem item, Exception exception) : EventArgs
{
    public ITaskSequenceItem Item { get; } = item;

    public Exception Exception { get; } = exception;

    /// <summary>Whether the failure stops the run.</summary>
    public bool ThrowException { get; private set; } = true;

    /// <summary>Lets the run go on as if the item had finished.</summary>
    public bool SuppressException() => ThrowException = false;
}
