namespace Corvel.Engine;

/// <summary>The engine's own log: the game points <see cref="Sink"/> at its own. Safe on every thread.</summary>
public static class Log
{
    /// <summary>Receives every line at or above <see cref="Level"/>.</summary>
    public static Action<LogLevel, string, Exception?> Sink { get; set; } = WriteToConsole;

    public static LogLevel Level { get; set; } = LogLevel.Info;

    public static void Debug(string text) => Write(LogLevel.Debug, text, null);
    public static void Info(string text) => Write(LogLevel.Info, text, null);
    public static void Warning(string text) => Write(LogLevel.Warning, text, null);
    public static void Error(string text, Exception? exception = null) => Write(LogLevel.Error, text, exception);

    static void Write(LogLevel level, string text, Exception? exception)
    {
        if (level >= Level) Sink(level, text, exception);
    }

    static void WriteToConsole(LogLevel level, string text, Exception? exception) =>
        Console.Error.WriteLine(exception is null ? $"{level}: {text}" : $"{level}: {text}: {exception}");
}
