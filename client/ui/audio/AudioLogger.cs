namespace Orlend.Sdk.Audio;

public enum AudioLogEntryType
{
    Event = 0,
    Music = 1,
}

public sealed record AudioLogEntry(AudioLogEntryType LogEntryType, DateTime TimeStamp, string DefinitionId, string Description);

/// <summary>Remembers the last sounds, for those who ask why they hear one, or none.</summary>
public sealed class AudioLogger
{
    const int MaxCount = 100;

    readonly Queue<AudioLogEntry> _logEntries = [];

    /// <summary>The oldest first.</summary>
    public IReadOnlyCollection<AudioLogEntry> LogEntries => _logEntries;

    public void LogEntry(string definitionId, string description, AudioLogEntryType type)
    {
        if (_logEntries.Count == MaxCount) _logEntries.Dequeue();
        _logEntries.Enqueue(new(type, DateTime.Now, definitionId, description));
    }
}
