namespace Corvel;

/// <summary>Lets things happen at their time: within the game, and as reminders outside it.</summary>
public sealed class SchedulerStrategy : IStrategy
{
    [Inject] IocContainer _iocContainer = null!;
    [Inject] TimeProvider _clock = null!;

    public Task ExecuteStrategyAsync(ILoggingService loggingService, CancellationToken cancelToken)
    {
        var runner = Lasting.Create<UpdateRunnerBehaviour>();
        var scheduler = new CorvelScheduler();
        _iocContainer.Inject(scheduler);
        runner.RegisterListener(scheduler);
        _iocContainer.RegisterSingleton(runner).RegisterSingleton<ICorvelScheduler>(scheduler);

        var reminders = Lasting.Create<CorvelMobileNotificationsManager>();
        _iocContainer.Inject(reminders);
        reminders.Initialize(_clock);
        _iocContainer.RegisterSingleton(reminders);
        return Task.CompletedTask;
    }
}
