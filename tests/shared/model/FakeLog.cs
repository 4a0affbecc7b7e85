namespace Corvel.Tests;

/// <summary>Keeps every entry as its level and text, such as "Error: the lamp went out".</summary>
public sealed class FakeLog : ILoggingService
{
    public List<string> Entries { get; } = [];

    public IEnumerable<string> Errors => Entries.Where(entry => entry.StartsWith("Error: ", StringComparison.Ordinal));

    public void Trace(LogEntryDelegate entry) => Add("Trace", entry);

    public void Debug(LogEntryDelegate entry) => Add("Debug", entry);

    public void Info(LogEntryDelegate entry) => Add("Info", entry);

    public void Warn(LogEntryDelegate entry) => Add("Warn", entry);

    public void Error(LogEntryDelegate entry) => Add("Error", entry);

    public void Fatal(LogEntryDelegate entry) => Add("Fatal", entry);

    void Add(string level, LogEntryDelegate entry)
    {
        var line = $"{level}: {entry()}";
        lock (Entries)
            Entries.Add(line);
    }
}
