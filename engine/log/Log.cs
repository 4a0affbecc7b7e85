namespace Corvel.Engine;

/// <summary>The one log of the program: every part writes here, whoever wants to know listens. Safe on every thread.</summary>
public static class Log
{
    /// <summary>
    /// Tells everybody who listens about every line at or above <see cref="Level"/>, on the thread that wrote it. In the
    /// beginning the error output listens.
    /// </summary>
    public static event Action<LogLine>? Written = WriteToConsole;

    public static LogLevel Level { get; set; } = LogLevel.Info;

    public static void Debug(string text) => Write(LogLevel.Debug, text, null);
    public static void Info(string text) => Write(LogLevel.Info, text, null);
    public static void Warning(string text) => Write(LogLevel.Warning, text, null);
    public static void Error(string text, Exception? exception = null) => Write(LogLevel.Error, text, exception);

    /// <summary>The listener that writes to the error output, for programs that want to switch it off.</summary>
    public static void WriteToConsole(LogLine line)
    {
        try
        {
            Console.Error.WriteLine(line.Trace.Length == 0 ? $"{line.Level}: {line.Text}" : $"{line.Level}: {line.Text}\n{line.Trace}");
        }
        catch (IOException)
        {
            // The terminal has been closed, or the disk behind it is full. Whoever plays, or is just saving, goes on.
            Console.SetError(TextWriter.Null);
        }
    }

    static void Write(LogLevel level, string text, Exception? exception)
    {
        if (level < Level) return;
        if (exception is not null) text = $"{text}: {exception.Message}";
        Written?.Invoke(new(level, Secrets.Hide(text), Secrets.Hide(exception?.ToString() ?? "")));
    }
}
