namespace Corvel.DevTools;

/// <summary>A message of the log, and how often it came.</summary>
public sealed class DebugLogEntry(LogLine line)
{
    public LogLine Line => line;

    public int CollapsedCount { get; internal set; }

    public override string ToString() => $"{line.Text}\n{line.Trace}";
}

/// <summary>Which messages are shown.</summary>
[Flags]
public enum DebugLogFilter { None = 0, Info = 1, Warning = 2, Error = 4, All = 7 }
