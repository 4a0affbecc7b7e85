namespace Corvel.DevTools;

using System.IO.Compression;

/// <summary>What the log has said lately. Equal texts with equal traces are one entry, with the sign of the first.</summary>
public sealed class DebugLog
{
    /// <summary>A noisy night must not take the memory.</summary>
    public const int MostArrivals = 5000;

    readonly Dictionary<(string, string), DebugLogEntry> _entries = [];
    readonly Queue<DebugLogEntry> _arrivals = [];

    /// <summary>Arrivals since the last <see cref="Clear"/>.</summary>
    public int InfoCount { get; private set; }

    public int WarningCount { get; private set; }

    public int ErrorCount { get; private set; }

    public DebugLogFilter Filter { get; set; } = DebugLogFilter.All;

    /// <summary>Each entry is shown once, with its count.</summary>
    public bool IsCollapsed { get; set; }

    public void Receive(LogLine line)
    {
        if (!_entries.TryGetValue((line.Text, line.Trace), out var entry))
            _entries[(line.Text, line.Trace)] = entry = new(line);
        entry.CollapsedCount++;
        _arrivals.Enqueue(entry);
        switch (ToFilter(line.Level))
        {
            case DebugLogFilter.Info: InfoCount++; break;
            case DebugLogFilter.Warning: WarningCount++; break;
            default: ErrorCount++; break;
        }
        if (_arrivals.Count > MostArrivals) Forget(_arrivals.Dequeue());
    }

    public List<DebugLogEntry> GetShown() =>
        [.. (IsCollapsed ? _arrivals.Distinct() : _arrivals).Where(entry => Filter.HasFlag(ToFilter(entry.Line.Level)))];

    public void Clear()
    {
        _entries.Clear();
        _arrivals.Clear();
        (InfoCount, WarningCount, ErrorCount) = (0, 0, 0);
    }

    /// <summary>Packs everything that is kept, in the order in which it came.</summary>
    public void Save(string path)
    {
        using var file = new FileStream(path, FileMode.Create);
        using var archive = new ZipArchive(file, ZipArchiveMode.Create);
        using var text = new StreamWriter(archive.CreateEntry("log.txt").Open());
        text.Write(Write(_arrivals));
    }

    /// <summary>Every text once, in the order in which it came first.</summary>
    public IReadOnlyList<DebugLogEntry> GetEntries() => [.. _arrivals.Distinct()];

    public static string Write(IEnumerable<DebugLogEntry> entries) => string.Concat(entries.Select(entry => $"{entry.Line.Level}: {entry}\n"));

    static DebugLogFilter ToFilter(Engine.LogLevel level) => level switch
    {
        Engine.LogLevel.Error => DebugLogFilter.Error,
        Engine.LogLevel.Warning => DebugLogFilter.Warning,
        _ => DebugLogFilter.Info,
    };

    void Forget(DebugLogEntry entry)
    {
        if (--entry.CollapsedCount == 0) _entries.Remove((entry.Line.Text, entry.Line.Trace));
    }
}
