namespace Brox.Sdk;

/// <summary>Builds the text of a log entry; called only when the entry's level is enabled.</summary>
public delegate string LogEntryDelegate();

/// <summary>The log as models, commands and services see it.</summary>
public interface ILoggingService
{
    void Trace(LogEntryDelegate entry);

    void Debug(LogEntryDelegate entry);

    void Info(LogEntryDelegate entry);

    void Warn(LogEntryDelegate entry);

    void Error(LogEntryDelegate entry);

    void Fatal(LogEntryDelegate entry);
}
