namespace Orlend.Sdk.Analytics.Client;

using Orlend.Sdk.Analytics.Client.Dispatcher;

/// <summary>When an exception ends the program, nobody is left to send anything: it is on the disk by then, and reported after the next start.</summary>
public sealed class LastWords : Component, INotifyInjection
{
    [Inject(optional: true)] IStateMachine? _stateMachine = null;
    ClientAnalyticsDispatcher? _dispatcher;
    SingleFileSpoolStorage? _storage;
    CommandPipelineAnalyticsMessageProcessor? _processor;

    /// <summary>The screen that was there last, empty before the first. Any thread may end the program.</summary>
    volatile string _state = "";

    public void Initialize(TimeProvider clock)
    {
        _processor = new(clock);
        try
        {
            (_dispatcher, _storage) = ClientAnalyticsDispatcher.CreateWithDefaults(Path.Combine(AppInfo.PersistentPath, "Analytics"), _processor, clock);
            AppDomain.CurrentDomain.UnhandledException += SendUnhandledException;
        }
        catch (Exception exception) when (Disk.IsRefusal(exception))
        {
            Log.Warning($"Last words have no place: {exception.Message}");
        }
    }

    public void OnDependencyInjectionCompleted()
    {
        _stateMachine?.EnterState += Follow;
        _stateMachine?.ExitState += Follow;
    }

    public void SetCommandPipeline(CommandPipeline pipeline) => _processor?.SetPipeline(pipeline);

    /// <summary>As if it ended the program now.</summary>
    internal void Say(Exception exception)
    {
        if (_state.Length == 0) _dispatcher!.LogException(exception);
        else _dispatcher!.CreateScope("State", _state).LogException(exception);
    }

    protected override void OnDestroyed()
    {
        _stateMachine?.EnterState -= Follow;
        _stateMachine?.ExitState -= Follow;
        if (_dispatcher is null) return;
        AppDomain.CurrentDomain.UnhandledException -= SendUnhandledException;
        _processor!.SetPipeline(null);
        _dispatcher.Dispose();
        _storage!.Dispose();
    }

    void SendUnhandledException(object sender, UnhandledExceptionEventArgs args) => Say((Exception)args.ExceptionObject);

    void Follow(string fromStateId, string toStateId) => _state = toStateId;
}
