namespace Orlend.Sdk.Logging;

using System.Text;

/// <summary>Gathers the lines of one entry.</summary>
public sealed class LogEntryBuilder(ILog log, LogLevel level) : ILogEntryBuilder
{
    readonly StringBuilder _builder = new();

    public void AppendLine(LogEntryFactoryDelegate action) => _builder.AppendLine(action());

    public void Dispose() => log.Write(level, _builder.ToString);
}

/// <summary>Stands for an entry whose level is switched off.</summary>
public sealed class NopLogEntryBuilder : ILogEntryBuilder
{
    public static readonly NopLogEntryBuilder Instance = new();

    public void AppendLine(LogEntryFactoryDelegate action)
    {
    }

    public void Dispose()
    {
    }
}
