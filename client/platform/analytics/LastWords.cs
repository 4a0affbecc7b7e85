namespace Orlend.Sdk.Analytics.Client;

using Orlend.Sdk.Analytics.Client.Dispatcher;

/// <summary>When an exception ends the program, nobody is left to send anything: it is on the disk by then, and reported after the next start.</summary>
public sealed class LastWords : Component
{
    ClientAnalyticsDispatcher? _dispatcher;
    SingleFileSpoolStorage? _storage;
    CommandPipelineAnalyticsMessageProcessor? _processor;

    public void Initialize(TimeProvider clock)
    {
        _processor = new(clock);
        try
        {
            (_dispatcher, _storage) = ClientAnalyticsDispatcher.CreateWithDefaults(Path.Combine(AppInfo.PersistentPath, "Analytics"), _processor, clock);
            AppDomain.CurrentDomain.UnhandledException += _dispatcher.SendUnhandledException;
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"Last words have no place: {exception.Message}");
        }
    }

    public void SetCommandPipeline(CommandPipeline pipeline) => _processor?.SetPipeline(pipeline);

    /// <summary>As if it ended the program now.</summary>
    internal void Say(Exception exception) => _dispatcher!.LogException(exception);

    protected override void OnDestroyed()
    {
        if (_dispatcher is null) return;
        AppDomain.CurrentDomain.UnhandledException -= _dispatcher.SendUnhandledException;
        _processor!.SetPipeline(null);
        _dispatcher.Dispose();
        _storage!.Dispose();
    }
}
