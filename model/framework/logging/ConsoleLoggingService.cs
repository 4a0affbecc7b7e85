namespace Orlend.Sdk.Logging;

public enum ConsoleLoggingLevel
{
    Trace = 0,
    Debug = 1,
    Info = 2,
    Warn = 3,
    Error = 4,
    Fatal = 5,
    None = 6,
}

/// <summary>A log in columns, for programs that run in a terminal: level, source and text.</summary>
public sealed class ConsoleLoggingService : ILoggingService
{
    const int NameMaxLength = 32;

    static readonly ConsoleColor[] ColorsByLevel =
    [
        ConsoleColor.DarkGray, ConsoleColor.White, ConsoleColor.Green, ConsoleColor.Yellow, ConsoleColor.Magenta, ConsoleColor.Red,
    ];

    /// <summary>Keeps the lines of two entries apart, whoever writes them.</summary>
    static readonly Lock WriteLock = new();

    readonly string _sourceName;
    readonly ConsoleLoggingLevel _logLevel;
    readonly bool _colorize;

    public ConsoleLoggingService(string sourceName, ConsoleLoggingLevel level, bool colorize)
    {
        _sourceName = sourceName.Length > NameMaxLength ? sourceName[..(NameMaxLength - 3)] + "..." : sourceName;
        _logLevel = level;
        _colorize = colorize;
    }

    public void Trace(LogEntryDelegate entry) => Write(ConsoleLoggingLevel.Trace, entry());

    public void Debug(LogEntryDelegate entry) => Write(ConsoleLoggingLevel.Debug, entry());

    public void Info(LogEntryDelegate entry) => Write(ConsoleLoggingLevel.Info, entry());

    public void Warn(LogEntryDelegate entry) => Write(ConsoleLoggingLevel.Warn, entry());

    public void Error(LogEntryDelegate entry) => Write(ConsoleLoggingLevel.Error, entry());

    public void Fatal(LogEntryDelegate entry) => Write(ConsoleLoggingLevel.Fatal, entry());

    void Write(ConsoleLoggingLevel level, string? message)
    {
        if (message is null || level < _logLevel) return;
        lock (WriteLock)
        {
            if (_colorize) Console.ForegroundColor = ColorsByLevel[(int)level];
            var (levelColumn, sourceColumn) = (level.ToString(), _sourceName);
            foreach (var line in message.ReplaceLineEndings("\n").Split('\n'))
            {
                Console.WriteLine($"{levelColumn,-5} | {sourceColumn,-NameMaxLength} | {line}");
                (levelColumn, sourceColumn) = ("", "");
            }
            if (_colorize) Console.ResetColor();
        }
    }
}
