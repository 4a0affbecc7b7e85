/*
 * Checks that log texts are built lazily, that loggers are shared by name and that the console
 * output keeps its columns. Notebook records what LogBase dispatches, so a test can compare
 * finished entries. LogManager and Console.Out are process-wide state, which two of the tests
 * change.
 */
namespace Corvel.Model.Tests.Framework;

public sealed class LoggerTests
{
    sealed class Notebook() : LogBase("Notebook")
    {
        public readonly List<string> Entries = [];
        protected override void Dispatch(LogLevel logLevel, string message) => Entries.Add($"{logLevel} {message}");
    }

    [Fact]
    public void TextsAreBuiltOnlyForEnabledLevels()
    {
        var notebook = new Notebook();
        // Info and Debug are off at first, so these throwing delegates must not be called.
        notebook.Info(() => throw new InvalidOperationException());
        using (var entry = notebook.Build(LogLevel.Debug))
            entry.AppendLine(() => throw new InvalidOperationException());
        notebook.SetLogLevel(LogLevel.Trace);
        // Lines gather in the builder and arrive as one entry when it is disposed, so the block
        // must close before Fatal for the expected order.
        using (var entry = notebook.Build(LogLevel.Debug))
        {
            entry.AppendLine(() => "one");
            entry.AppendLine(() => "two");
        }
        new LogAdapter(notebook).Fatal(() => "gone");
        Assert.Equal([$"Debug one{Environment.NewLine}two{Environment.NewLine}", "Fatal gone"], notebook.Entries);
    }

    [Fact]
    public void ANameHasOneLogger()
    {
        // The prefix "RemoteDevice." makes no separate logger.
        Assert.Same(LogManager.GetLogger("Lamp"), LogManager.GetOrCreateLogger("RemoteDevice.Lamp"));
        LogManager.SetUdpEndpoint("127.0.0.1:9");
        Assert.Equal(9, LogManager.UdpEndpoint!.Port);
        // An address that can't be parsed clears the endpoint set before and throws nothing.
        LogManager.SetUdpEndpoint("no port at all");
        Assert.Null(LogManager.UdpEndpoint);
    }

    [Fact]
    public void ATerminalShowsEntriesInColumns()
    {
        // The real output is kept and put back in finally, or later tests would write into this
        // screen.
        var (output, screen) = (Console.Out, new StringWriter());
        Console.SetOut(screen);
        try
        {
            var log = new ConsoleLoggingService(new string('n', 40), ConsoleLoggingLevel.Info, colorize: false);
            log.Debug(() => "hidden");
            log.Warn(() => "one\n\nthree");
        }
        finally
        {
            Console.SetOut(output);
        }
        // The level column is 5 wide and the name column 32: a name of 40 letters becomes 29 plus
        // three dots. Further lines of a message repeat the columns as blanks, even for an empty
        // line.
        var blank = new string(' ', 5) + " | " + new string(' ', 32) + " | ";
        Assert.Equal(["Warn  | " + new string('n', 29) + "... | one", blank, blank + "three"],
            screen.ToString().Split(Environment.NewLine)[..^1]);
    }
}
