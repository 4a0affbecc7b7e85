/*
 * Checks the queues in which jobs of one name run one after another while other names go on beside
 * them. Do adds a job whose task the test holds, so the test decides when the job ends, and
 * started records the order in which jobs began. Pass moves the time on frame by frame, which lets
 * the next job start and the time limits run out. Each test has its own collection of queues.
 */
namespace Corvel.Client.Tests.UI.Common;

public sealed class TaskQueueTests : IDisposable
{
    readonly World world = new();
    readonly TaskQueueCollection queues = new(token => new TaskQueue(token));
    readonly List<string> started = [];

    public void Dispose() => world.Dispose();

    void Do(string who, string job, Task task, CancellationToken token = default)
    {
        InstalledGame.TakeThread();
        // The job is noted when the queue calls the function, not when it is added, so a job still
        // waiting is missing from started.
        queues.StartOrEnqueueTask(who, () =>
        {
            started.Add(job);
            return task;
        }, token);
    }

    static void Pass(float seconds)
    {
        for (var left = seconds; left > 0; left -= 0.1f) Loop.Step(0.1f);
    }

    [Fact]
    public void JobsOfOneNameFollowEachOtherAndOthersRunBeside()
    {
        var first = new TaskCompletionSource();
        Do("Wolf", "growl", first.Task);
        Do("Wolf", "bite", Task.CompletedTask);
        Do("Tam", "dodge", Task.CompletedTask);
        // "growl" isn't finished, so "bite" waits behind it. "dodge" belongs to another name and
        // has begun already. One second is too short for the time limit to interfere.
        Pass(1);
        Assert.Equal(["growl", "dodge"], started);

        first.SetResult();
        Pass(0.1f);
        Assert.Equal(["growl", "dodge", "bite"], started);
        queues.ThrowIfAnyTasksNotCompleted();
    }

    /// <summary>
    /// After 3.8 seconds the hanging job still blocks its queue, after 4.2 it no longer does. The
    /// job isn't finished then; the queue just stops waiting for it.
    /// </summary>
    [Fact]
    public void AJobThatHangsHoldsTheOthersBackForFourSecondsOnly()
    {
        Do("Wolf", "hang", new TaskCompletionSource().Task);
        Do("Wolf", "go on", Task.CompletedTask);
        Pass(3.8f);
        Assert.Equal(["hang"], started);
        Pass(0.4f);
        Assert.Equal(["hang", "go on"], started);
    }

    /// <summary>
    /// Waiting for all has a longer limit than the four seconds between jobs. Six seconds with a
    /// hanging job don't end it, and a job added late still starts. After 10.2 seconds of the
    /// second hang the wait ends without an exception, the queue counts as completed, and one line
    /// is logged.
    /// </summary>
    [Fact]
    public void NobodyWaitsForEverForTheLastJob()
    {
        using var log = new LogCapture();
        Do("Wolf", "hang", new TaskCompletionSource().Task);
        var all = queues.WaitForAllTasksCompletedAsync(default);
        Pass(6);
        Assert.False(all.IsCompleted);
        Do("Wolf", "late", Task.CompletedTask);
        Pass(0.1f);
        Assert.Equal(["hang", "late"], started);

        Do("Wolf", "hang again", new TaskCompletionSource().Task);
        Pass(10.2f);
        queues.ThrowIfAnyTasksNotCompleted();
        Assert.True(all.IsCompletedSuccessfully);
        Assert.Single(log.Lines);
    }

    [Fact]
    public void AFailedJobIsLoggedAndTheNextOneBegins()
    {
        using var log = new LogCapture();
        // This job throws before it returns a task, the next one returns a task that has failed.
        // Both ways are logged, and neither holds up the queue. It goes past Do, so its name isn't
        // in started.
        queues.StartOrEnqueueTask("Wolf", () => throw new InvalidOperationException("no teeth"), default);
        Do("Wolf", "asynchronous", Task.FromException(new InvalidOperationException("no claws")));
        Do("Wolf", "go on", Task.CompletedTask);
        Pass(0.1f);
        Assert.Equal(["asynchronous", "go on"], started);
        // Only the part after the last colon is compared, which is the message of the exception.
        Assert.Equal(["no teeth", "no claws"], log.Lines.Select(line => line.Split(": ")[^1]));
    }

    /// <summary>
    /// The token is cancelled while "growl" runs. Its end then no longer starts "bite", however
    /// much time passes, and the queue still counts as not completed.
    /// </summary>
    [Fact]
    public void NothingBeginsAfterTheBattleWasLeft()
    {
        using var leaving = new CancellationTokenSource();
        var first = new TaskCompletionSource();
        Do("Wolf", "growl", first.Task, leaving.Token);
        Do("Wolf", "bite", Task.CompletedTask, leaving.Token);
        leaving.Cancel();
        first.SetResult();
        Pass(5);
        Assert.Equal(["growl"], started);
        Assert.Throws<InvalidOperationException>(queues.ThrowIfAnyTasksNotCompleted);
    }

    [Fact]
    public void WhoeverWaitsForAllWaitsForThoseWhoAddALastJob()
    {
        var fall = new TaskCompletionSource();
        Do("Wolf", "stumble", Task.CompletedTask);
        Do("Wolf", "fall", fall.Task);
        // Runs up to its await at once, so it is already waiting for Wolf's queue when the wait
        // for all begins. When "fall" ends it adds "leave", and the wait for all must cover that
        // job too.
        var leaving = LeaveAsync();
        var all = queues.WaitForAllTasksCompletedAsync(default);
        Pass(1);
        fall.SetResult();
        Pass(0.1f);
        Assert.Equal("leave", started[^1]);
        Assert.True(leaving.IsCompletedSuccessfully);
        Pass(0.2f);
        Assert.True(all.IsCompletedSuccessfully);

        async Task LeaveAsync()
        {
            await queues.WaitForTaskQueueCompletedAsync("Wolf", default);
            Do("Wolf", "leave", Task.CompletedTask);
        }
    }
}
