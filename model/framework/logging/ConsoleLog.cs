namespace Orlend.Sdk.Logging;

/// <summary>Writes to the error output, for programs that set up no log of their own.</summary>
public sealed class ConsoleLog(string name) : LogBase(name)
{
    protected override void Dispatch(LogLevel logLevel, string message) =>
        Console.Error.WriteLine($"[{logLevel}] {LogName}{Environment.NewLine}{message}");
}
