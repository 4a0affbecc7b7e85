namespace Corvel.UI;

using Brox.Sdk;
using Corvel.Engine;

/// <summary>Serves components that were not injected yet, so that no mistake on a screen is silent.</summary>
sealed class EngineLoggingService : ILoggingService
{
    public static readonly EngineLoggingService Instance = new();

    public void Trace(LogEntryDelegate entry) => Debug(entry);

    public void Debug(LogEntryDelegate entry)
    {
        if (Log.Level <= LogLevel.Debug) Log.Debug(entry());
    }

    public void Info(LogEntryDelegate entry) => Log.Info(entry());

    public void Warn(LogEntryDelegate entry) => Log.Warning(entry());

    public void Error(LogEntryDelegate entry) => Log.Error(entry());

    public void Fatal(LogEntryDelegate entry) => Log.Error(entry());
}
