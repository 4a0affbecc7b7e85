namespace Corvel.Model;

/// <summary>The log of the portal's workflows, which report far too much.</summary>
public sealed class NullLogger : ILoggingService
{
    public void Trace(LogEntryDelegate entry)
    {
    }

    public void Debug(LogEntryDelegate entry)
    {
    }

    public void Info(LogEntryDelegate entry)
    {
    }

    public void Warn(LogEntryDelegate entry)
    {
    }

    public void Error(LogEntryDelegate entry)
    {
    }

    public void Fatal(LogEntryDelegate entry)
    {
    }
}
