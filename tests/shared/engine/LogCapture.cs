namespace Corvel.Tests;

using Corvel.Engine;

/// <summary>Collects what the engine logs on this thread, so that tests may run side by side.</summary>
public sealed class LogCapture : IDisposable
{
    [ThreadStatic] static List<string>? lines;

    static LogCapture()
    {
        var before = Log.Sink;
        Log.Sink = (level, text, exception) =>
        {
            if (lines is null) before(level, text, exception);
            else lines.Add(exception is null ? $"{level}: {text}" : $"{level}: {text}: {exception.Message}");
        };
    }

    public LogCapture() => lines = [];

    public IReadOnlyList<string> Lines => lines!;

    public void Dispose() => lines = null;
}
