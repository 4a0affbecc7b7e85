/*
 * Checks how task sequences run, fail, cancel and report progress, and how a queued semaphore
 * hands out its places. The constructor subscribes to the builder's three events and writes them
 * into one list, so the order of that list shows the order in which items ended. Steps either
 * finish at once or wait for a gate that the test opens, which keeps the tests free of real
 * delays.
 */
namespace Corvel.Model.Tests.Framework;

public sealed class TaskSequenceTests
{
    readonly FakeLog log = new();
    readonly TaskSequenceBuilder builder;
    readonly List<string> events = [];

    public TaskSequenceTests()
    {
        builder = new(log);
        builder.OnTaskCompleted += (_, args) => events.Add($"{args.Item} done");
        builder.OnLongRunningTaskCompleted += (_, args) => events.Add($"{args.Item} slow");
        builder.OnTaskFaulted += (_, args) => events.Add($"{args.Item} {args.Exception.Message}");
    }

    /// <summary>
    /// A step with work runs it synchronously inside RunAsync, so an exception leaves the call
    /// itself instead of a returned task. A step without work stays pending until its Gate is set.
    /// The threshold is int.MaxValue by default, so a step is reported as slow only when a test
    /// lowers it.
    /// </summary>
    sealed class Step(string name, Action? work = null, int estimate = 0) : ITaskSequenceItem
    {
        public readonly TaskCompletionSource Gate = new();
        public int WarningThresholdMs { get; init; } = int.MaxValue;
        public float Progress { get; set; }
        public int EstimatedTotalTimeMs => estimate;
        public override string ToString() => name;

        public Task RunAsync(CancellationToken token)
        {
            work?.Invoke();
            return work is null ? Gate.Task : Task.CompletedTask;
        }
    }

    static void Nothing()
    {
    }

    [Fact]
    public async Task ItemsOfASeriesRunOneAfterAnotherAndReportWhenSlow()
    {
        var (first, second) = (new Step("first"), new Step("second", Nothing) { WarningThresholdMs = 0 });
        var run = builder.Build(builder.RunSerial([builder.RunParallel([first]), second])).RunAsync(default);
        // The first step still waits at its gate, so the second must not have started, although it
        // would finish at once.
        Assert.Empty(events);
        Assert.False(builder.GetTask().IsCompleted);
        first.Gate.SetResult();
        await run;
        await builder.GetTask();
        // Only the second step has a threshold of 0, so it alone is reported as slow, after its
        // completion.
        Assert.Equal(["first done", "second done", "second slow"], events);
    }

    [Fact]
    public async Task AFailureStopsASeriesUnlessAListenerForgivesIt()
    {
        // A function rather than an array, so that each run gets new steps.
        ITaskSequenceItem[] Steps() => [new Step("lamp", () => throw new IOException("broke")), new Step("door", Nothing)];

        var failing = builder.RunSerial(Steps());
        var failure = await Assert.ThrowsAsync<AggregateException>(() => failing.RunAsync(default));
        Assert.IsType<IOException>(Assert.Single(failure.InnerExceptions));
        await Assert.ThrowsAsync<AggregateException>(failing.GetTask);
        // The door is missing here: the failure of the lamp ended the series before it.
        Assert.Equal(["lamp broke"], events);

        // Added beside the constructor's listener, which therefore still records the failure. Once
        // forgiven, the lamp also counts as done and the series goes on to the door.
        builder.OnTaskFaulted += (_, args) => args.SuppressException();
        await builder.RunSerial(Steps()).RunAsync(default);
        Assert.Equal(["lamp broke", "lamp broke", "lamp done", "door done"], events);
    }

    [Fact]
    public async Task ParallelItemsAllEndBeforeTheirFailuresAreRaisedTogether()
    {
        var late = new Step("late");
        var run = builder.RunParallel([new Step("a", () => throw new IOException("1")), new Step("b", () => throw new IOException("2")), late])
            .RunAsync(default);
        // Two steps have failed already, but the run may not end while the third is pending;
        // afterwards both failures arrive in one AggregateException.
        Assert.False(run.IsCompleted);
        late.Gate.SetResult();
        Assert.Equal(2, (await Assert.ThrowsAsync<AggregateException>(() => run)).InnerExceptions.Count);
        Assert.Contains("late done", events);
    }

    [Fact]
    public async Task CancellingSkipsTheRestAndStillEndsTheSequence()
    {
        using var cancellation = new CancellationTokenSource();
        void Cancel()
        {
            cancellation.Cancel();
            cancellation.Token.ThrowIfCancellationRequested();
        }

        // The first step cancels the token and throws for it. That counts as an end and not as a
        // fault: the step is reported as done, the second is skipped and nothing is thrown to the
        // caller.
        var sequence = builder.RunSerial([new Step("first", Cancel), new Step("second", Nothing)]);
        await sequence.RunAsync(cancellation.Token);
        Assert.True(sequence.GetTask().IsCompletedSuccessfully);
        Assert.Equal(["first done"], events);
    }

    [Fact]
    public void ProgressIsWeighedByEstimatesWhereAllItemsHaveOne()
    {
        Step[] steps = [new("a", estimate: 100) { Progress = 1 }, new("b", estimate: 300) { Progress = 0.5f }];
        var (serial, parallel) = (builder.RunSerial(steps), builder.RunParallel(steps));
        // In a series the estimates add up: (100 * 1 + 300 * 0.5) / 400 = 0.625.
        Assert.Equal((0.625f, 400), (serial.Progress, serial.EstimatedTotalTimeMs));
        // Side by side, the longest estimate, 300, is the total, and the progress is 0.5 like that
        // of b.
        Assert.Equal((0.5f, 300), (parallel.Progress, parallel.EstimatedTotalTimeMs));
        // Step c has no estimate, and this alone makes both the total and the progress 0.
        var unknown = builder.RunSerial([.. steps, new Step("c")]);
        Assert.Equal((0f, 0), (unknown.Progress, unknown.EstimatedTotalTimeMs));
    }

    [Fact]
    public async Task ASemaphoreServesItsWaitersInTheOrderOfArrival()
    {
        var semaphore = new QueuedSemaphore(1);
        // With one place the first waiter passes at once and the others queue; Release then lets
        // exactly the next one through.
        Task[] waits = [semaphore.WaitAsync(), semaphore.WaitAsync(), semaphore.WaitAsync(), semaphore.WaitAsync()];
        Assert.Equal([true, false, false, false], waits.Select(wait => wait.IsCompleted));
        semaphore.Release();
        Assert.Equal([true, true, false, false], waits.Select(wait => wait.IsCompleted));
        semaphore.Dispose();
        // Disposing cancels those still in the queue, so nobody waits forever.
        await Assert.ThrowsAsync<TaskCanceledException>(() => waits[3]);
        Assert.Equal("QueuedSemaphore has been already disposed", Assert.Throws<ObjectDisposedException>(semaphore.Release).Message);
        await Assert.ThrowsAsync<ObjectDisposedException>(semaphore.WaitAsync);
    }
}
