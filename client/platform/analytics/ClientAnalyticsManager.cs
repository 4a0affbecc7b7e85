/*
 * Runs an AnalyticsWorker on a background task and stands between it and the game. CreateEvent
 * gives each report the worker's Written queue, and WorkAsync lets the worker empty its queues
 * about every half second. OnUpdate hands the blocks it has read to the command pipeline, and
 * answers go back through Answered, which lets the worker delete the file. Passes and the final
 * write hold the lock on the worker. Initialize creates the worker; blocks wait in their queue
 * until SetCommandPipeline has been called.
 */
namespace Orlend.Sdk.Analytics.Client;

using System.Collections.Concurrent;

/// <summary>
/// Takes the client's reports about itself, and what the log says of failures. Nobody waits for the disk or the service: the
/// reports lie in files until the service has them, over broken lines and new starts.
/// </summary>
public sealed class ClientAnalyticsManager : Component, IClientAnalyticsManager
{
    const int MaxDuplicateLogMessageLimit = 10;

    static readonly TimeSpan PassInterval = TimeSpan.FromMilliseconds(500);

    /// <summary>While this thread writes of the reporter's own troubles, which are nothing to report.</summary>
    [ThreadStatic] static bool _isTellingOfItself;

    /// <summary>
    /// Filled by GiveBack, mostly on the worker's thread, and emptied by CreateEvent, so both lock
    /// it.
    /// </summary>
    readonly Stack<ClientAnalyticsManagerEvent> _pool = new();
    readonly ConcurrentQueue<LogLine> _logLines = new();
    readonly Dictionary<string, int> _logMessageCounts = [];
    /// <summary>
    /// Blocks handed to the present pipeline and not yet answered.
    /// </summary>
    readonly List<SendEventBlock> _unanswered = [];
    readonly Queue<Action> _flushCallbacks = [];
    readonly CancellationTokenSource _end = new();

    TimeProvider _clock = TimeProvider.System;
    long _start;
    ILoggingService? _log;
    CommandPipeline? _commandPipeline;
    AnalyticsWorker? _worker;
    Task _working = Task.CompletedTask;
    volatile FlushStatus _flushStatus;

    /// <summary>
    /// Goes round in one direction: FlushCache asks, WorkAsync marks the pass as done, and OnUpdate
    /// runs the callbacks and returns to None.
    /// </summary>
    enum FlushStatus
    {
        None = 0,
        FlushRequested = 1,
        FlushPerformedOnWorker = 2,
    }

    /// <summary>Set before <see cref="Initialize"/>.</summary>
    public TimeProvider Clock
    {
        get => _clock;
        // The start is taken anew, since timestamps of two clocks cannot be compared.
        set => (_clock, _start) = (value, value.GetTimestamp());
    }

    public bool CleanAsyncStackTraces { get; set; } = true;

    public int MaxStackTraceSize { get; set; } = 8000;

    public bool EnableAnalyticsEvents
    {
        get => true;
        set
        {
            if (!value) _log?.Warn(() => "Disabling ClientAnalyticEvents is not supported!");
        }
    }

    public string BlackListString
    {
        // Null becomes an empty text, which clears the blacklist; a null in the worker would mean
        // that the service has said nothing yet.
        set => _worker?.Blacklist = value ?? "";
    }

    public void Initialize(ILoggingService log, CancellationToken cancellationToken)
    {
        _log = log;
        cancellationToken.Register(Owner.Destroy);
        try
        {
            // The constructor creates the folder and can fail. Then _worker stays null, log lines
            // are not collected and OnUpdate does nothing.
            var worker = _worker = new(Path.Combine(AppInfo.PersistentPath, "Analytics"), Clock, GiveBack);
            _working = Task.Run(() => WorkAsync(worker));
        }
        catch (Exception exception) when (Disk.IsRefusal(exception))
        {
            log.Warn(() => $"Nothing is reported, since the disk takes no reports: {exception.Message}");
        }
    }

    /// <summary>Reports that an earlier pipeline could not bring over go with the new one.</summary>
    /// <param name="sendIntervalMs">Below 0 interval and budget stay.</param>
    public void SetCommandPipeline(CommandPipeline pipeline, int sendIntervalMs = -1, int maxBytesToSendInTimeWindow = 0)
    {
        _commandPipeline?.OnClientEvent -= OnClientEvent;
        // The worker takes these files off its list of those under way, so that the next sending
        // reads and queues them again.
        foreach (var block in _unanswered) _worker?.Unanswered.Enqueue(block.FileName);
        _unanswered.Clear();
        _commandPipeline = pipeline;
        if (sendIntervalMs >= 0 && _worker is { } worker)
            (worker.SendInterval, worker.SendBudget) = (TimeSpan.FromMilliseconds(sendIntervalMs), maxBytesToSendInTimeWindow);
        pipeline.OnClientEvent += OnClientEvent;
        Owner.Get<LastWords>()?.SetCommandPipeline(pipeline);
    }

    public IClientAnalyticsEvent CreateEvent(ClientAnalyticsEventType eventType)
    {
        ClientAnalyticsManagerEvent? report;
        lock (_pool) _pool.TryPop(out report);
        report ??= new();
        // Without a running loop the report gets no queue, as nobody would empty it.
        report.Init(
            eventType, Clock.GetUtcNow().UtcDateTime, _working.IsCompleted ? null : _worker?.Written,
            (float)Clock.GetElapsedTime(_start).TotalSeconds, _commandPipeline?.SessionToken);
        return report;
    }

    public void SendClientAnalytics(
        ClientAnalyticsEventType eventType, string? dataType, int size, string? modelName, long modelRefId, string? status)
    {
        var report = CreateEvent(eventType);
        // Null and -1 stand for "not given" and add no property; a size of 0 is reported.
        if (dataType is not null) report.AddProperty(ClientAnalyticsProperty.DataType, dataType);
        if (size != -1) report.AddProperty(ClientAnalyticsProperty.Size, size);
        if (modelName is not null) report.AddProperty(ClientAnalyticsProperty.ModelName, modelName);
        if (modelRefId != -1) report.AddProperty(ClientAnalyticsProperty.RefId, modelRefId);
        if (status is not null) report.AddProperty(ClientAnalyticsProperty.Status, status);
        report.Send();
    }

    /// <summary>The call comes back when all that was sent before lies in a file, and every full file is on its way.</summary>
    public void FlushCache(Action onReady)
    {
        _flushCallbacks.Enqueue(onReady);
        if (_flushStatus == FlushStatus.None) _flushStatus = FlushStatus.FlushRequested;
    }

    protected override void OnWake()
    {
        _start = Clock.GetTimestamp();
        Log.Written += OnLogWritten;
    }

    protected override void OnUpdate()
    {
        if (_worker is not { } worker) return;
        while (_logLines.TryDequeue(out var line)) Report(line);
        while (_commandPipeline is not null && worker.Blocks.TryDequeue(out var block)) Send(block);
        while (worker.Errors.TryDequeue(out var error)) TellOfItself(error);
        if (_flushStatus != FlushStatus.FlushPerformedOnWorker) return;
        while (_flushCallbacks.TryDequeue(out var onReady)) onReady();
        _flushStatus = FlushStatus.None;
    }

    protected override void OnDestroyed()
    {
        // The order matters: first no new lines come in, then the waiting ones become reports
        // while the loop still runs and CreateEvent hands out the queue, and only then is the loop
        // told to end.
        Log.Written -= OnLogWritten;
        _commandPipeline?.OnClientEvent -= OnClientEvent;
        while (_logLines.TryDequeue(out var line)) Report(line);
        _end.Cancel();
        if (_worker is not { } worker) return;
        // The last pass may be under way on its thread.
        lock (worker) worker.WriteReports();
    }

    async Task WorkAsync(AnalyticsWorker worker)
    {
        while (!_end.IsCancellationRequested)
        {
            // Read once before the pass. A request that comes in during the pass stays for the
            // next one, instead of being marked as done by a pass that did not send for it.
            var flushes = _flushStatus == FlushStatus.FlushRequested;
            lock (worker)
            {
                // OnDestroyed cancels before it takes this lock, so no pass begins after its final
                // write.
                if (_end.IsCancellationRequested) return;
                worker.Pass(sendsNow: flushes);
            }
            if (flushes) _flushStatus = FlushStatus.FlushPerformedOnWorker;
            // Cancelling ends the wait without an exception, and the loop condition then ends the
            // task.
            await Task.Delay(PassInterval, Clock, _end.Token).ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);
        }
    }

    void Send(SendEventBlock block)
    {
        // Noted before the call, so that even an answer during the call finds the block.
        _unanswered.Add(block);
        _commandPipeline!.SendClientAnalytics(block.ContentsToSend, _ =>
        {
            // After a change of pipeline the block is gone from the list, so a late answer from
            // the old one changes nothing.
            if (_unanswered.Remove(block)) _worker!.Answered.Enqueue(block.FileName);
        });
    }

    void OnClientEvent(CommandPipelineEventArgs report) =>
        SendClientAnalytics(report.ClientEventType, report.DataType, report.Size, report.ModelName, report.ModelRefId, report.Status);

    void GiveBack(ClientAnalyticsManagerEvent report)
    {
        // Cleared before it is pushed, since another thread may take it right after.
        report.Clear();
        lock (_pool) _pool.Push(report);
    }

    // --- What the log says ---

    /// <summary>Any thread writes to the log.</summary>
    void OnLogWritten(LogLine line)
    {
        if (_worker is not null && line.Level == Corvel.Engine.LogLevel.Error && !_isTellingOfItself)
            _logLines.Enqueue(line);
    }

    void Report(LogLine line)
    {
        var count = _logMessageCounts.GetValueOrDefault(line.Text);
        // Counted by the full text over the life of this component: the tenth equal line is still
        // reported, the eleventh is not.
        if (count >= MaxDuplicateLogMessageLimit) return;
        _logMessageCounts[line.Text] = count + 1;

        // Cleaning comes before cutting, so MaxStackTraceSize is spent on the lines that remain.
        var trace = PrivateText.Remove(line.Trace);
        if (CleanAsyncStackTraces && trace.Length > 0) trace = StackTraceCleaner.RemoveAsyncLines(trace + "\n");
        CreateEvent(ClientAnalyticsEventType.LogEntry)
            .AddProperty(ClientAnalyticsProperty.LogType, line.Trace.Length == 0 ? "Error" : "Exception")
            .AddProperty(ClientAnalyticsProperty.Message, PrivateText.Remove(line.Text))
            .AddProperty(ClientAnalyticsProperty.StackTrace, StackTraceCleaner.CutToSize(trace, MaxStackTraceSize))
            .Send();
    }

    void TellOfItself(string error)
    {
        // Without the flag OnLogWritten would turn this error into a new report for the same
        // worker, and a disk that keeps failing would feed itself.
        _isTellingOfItself = true;
        _log!.Error(() => error);
        _isTellingOfItself = false;
    }
}
