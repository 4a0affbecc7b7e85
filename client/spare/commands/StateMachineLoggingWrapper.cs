namespace Orlend.Sdk.StateManagement;

/// <summary>Lets a state machine write into another log for a while.</summary>
public sealed class StateMachineLoggingWrapper : IDisposable
{
    readonly IStateMachine _stateMachine;
    readonly ILoggingService _log, _logBefore;

    public StateMachineLoggingWrapper(IStateMachine stateMachine, ILoggingService log)
    {
        (_stateMachine, _log, _logBefore) = (stateMachine, log, stateMachine.LoggingService);
        stateMachine.LoggingService = log;
    }

    /// <summary>Of several at once, the first to end puts the old log back.</summary>
    public void Dispose()
    {
        if (ReferenceEquals(_stateMachine.LoggingService, _log)) _stateMachine.LoggingService = _logBefore;
    }
}
