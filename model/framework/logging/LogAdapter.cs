namespace Orlend.Sdk.Logging;

/// <summary>Presents a logger as the log that models, commands and services know.</summary>
public class LogAdapter(ILog target) : ILoggingService
{
    public void Trace(LogEntryDelegate entry) => target.Trace(entry.Invoke);

    public void Debug(LogEntryDelegate entry) => target.Debug(entry.Invoke);

    public void Info(LogEntryDelegate entry) => target.Info(entry.Invoke);

    public void Warn(LogEntryDelegate entry) => target.Warn(entry.Invoke);

    public void Error(LogEntryDelegate entry) => target.Error(entry.Invoke);

    public void Fatal(LogEntryDelegate entry) => target.Fatal(entry.Invoke);
}

/// <summary>The log of one part of the client, by its name.</summary>
public sealed class PlexaLoggingService(string name) : LogAdapter(LogManager.GetLogger(name));
