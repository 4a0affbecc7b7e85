namespace Corvel.Tests;

using Corvel.Engine;

/// <summary>Collects what the engine logs on this thread, so that tests may run side by side.</summary>
public sealed class LogCapture : IDisposable
{
    [ThreadStatic] static List<string>? lines;

    static LogCapture()
    {
        Log.Written -= Log.WriteToConsole;
        Log.Written += static line =>
        {
            if (lines is null) Log.WriteToConsole(line);
            else lines.Add($"{line.Level}: {line.Text}");
        };
    }

    public LogCapture() => lines = [];

    public IReadOnlyList<string> Lines => lines!;

    public void Dispose() => lines = null;
}
