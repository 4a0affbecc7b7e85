namespace Orlend.Sdk.Logging;

public delegate string LogEntryFactoryDelegate();

/// <summary>A named logger. Texts are built only when their level is enabled.</summary>
public interface ILog
{
    void SetLogLevel(LogLevel logLevel);

    void Trace(LogEntryFactoryDelegate action);

    void Debug(LogEntryFactoryDelegate action);

    void Info(LogEntryFactoryDelegate action);

    void Warn(LogEntryFactoryDelegate action);

    void Error(LogEntryFactoryDelegate action);

    void Fatal(LogEntryFactoryDelegate action);

    void Write(LogLevel level, LogEntryFactoryDelegate action);

    /// <summary>Begins an entry of several lines; disposing the builder writes it.</summary>
    ILogEntryBuilder Build(LogLevel level);
}

public interface ILogEntryBuilder : IDisposable
{
    void AppendLine(LogEntryFactoryDelegate action);
}
