/*
 * Checks that CorvelScheduler runs named actions once the service clock reaches their time. The
 * scheduler is registered as a listener of an UpdateRunnerBehaviour, so it gets its turn in
 * Loop.Step. PassUntil sets the clock and then runs one frame. A scheduler must be injected before
 * it runs anything, and most tests do that first; actions that have run leave their id in
 * happened.
 */
namespace Corvel.Client.Tests.UI.Common;

using System.Reflection;

public sealed class SchedulerTests : IDisposable
{
    readonly World world = new();
    readonly CorvelScheduler scheduler = new();
    readonly IocContainer services = new();
    readonly FakeLog log = new();
    readonly ServiceClock clock;
    readonly List<string> happened = [];

    public SchedulerTests()
    {
        // The proxy is both the registered pipeline and the clock that the tests set.
        var pipeline = DispatchProxy.Create<ICommandPipeline, ServiceClock>();
        clock = (ServiceClock)(object)pipeline;
        services.RegisterSingleton(pipeline).RegisterSingleton<ILoggingService>(log);
        SceneObject.Create("Runner").Add<UpdateRunnerBehaviour>().RegisterListener(scheduler);
    }

    public void Dispose() => world.Dispose();

    void At(long time, string id) => scheduler.ScheduleAction(id, time, () => happened.Add(id));

    void PassUntil(long time)
    {
        clock.Time = time;
        Loop.Step(.016f);
    }

    /// <summary>
    /// Actions may be scheduled before injection and are kept until then. They run by time and not
    /// by the order of the calls: "close" was added first but runs last. An action that is due
    /// exactly now runs.
    /// </summary>
    [Fact]
    public void ActionsRunOnceInTheirOrderWhenTheirTimeHasCome()
    {
        At(30, "close");
        At(10, "open");
        At(20, "never");
        PassUntil(30);
        Assert.Empty(happened); // not injected yet

        services.Inject(scheduler);
        scheduler.UnscheduleAction("never");
        // The clock goes back from 30 to 29, so only "open" is due.
        PassUntil(29);
        Assert.Equal(["open"], happened);
        PassUntil(30);
        PassUntil(50);
        Assert.Equal(["open", "close"], happened);
    }

    /// <summary>
    /// A second action under a waiting name throws instead of replacing the first. Once the first
    /// has run, the name is free again.
    /// </summary>
    [Fact]
    public void ANameIsTakenUntilItsActionHasRun()
    {
        services.Inject(scheduler);
        At(10, "reset");
        Assert.Throws<InvalidOperationException>(() => At(20, "reset"));
        PassUntil(10);
        At(20, "reset");
        PassUntil(20);
        Assert.Equal(["reset", "reset"], happened);
    }

    [Fact]
    public void AnActionMayCallItselfAgain()
    {
        services.Inject(scheduler);
        scheduler.ScheduleAction("daily", 10, Daily);
        for (var time = 10; time < 50; time += 10) PassUntil(time);
        Assert.Equal(["10", "20", "30", "40"], happened);

        void Daily()
        {
            happened.Add($"{clock.Time}");
            // The action gives up its own name and takes it again while it is running. The new
            // entry must survive the end of this run, which gives one call at each of 10, 20, 30
            // and 40.
            scheduler.UnscheduleAction("daily");
            scheduler.ScheduleAction("daily", clock.Time + 10, Daily);
        }
    }

    [Fact]
    public void AFailureStopsNobodyElse()
    {
        services.Inject(scheduler);
        scheduler.ScheduleAction("fail", 10, () => throw new InvalidOperationException("no oil"));
        At(10, "lamp");
        PassUntil(10);
        // A second frame after the failure: the failed action isn't tried again, so the log keeps
        // a single error.
        PassUntil(11);
        Assert.Equal(["lamp"], happened);
        Assert.Contains("no oil", Assert.Single(log.Errors));
    }
}
