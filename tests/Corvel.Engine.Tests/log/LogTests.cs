namespace Corvel.Engine.Tests;

using System.Text;

public sealed class LogTests
{
    /// <summary>A game that saves because its terminal is being closed writes lines while it does.</summary>
    [Fact]
    public void ATerminalThatIsGoneStopsNobody()
    {
        var terminal = Console.Error;
        Console.SetError(new ClosedTerminal());
        try
        {
            Log.WriteToConsole(new(LogLevel.Info, "The game is saved.", ""));
        }
        finally
        {
            Console.SetError(terminal);
        }
    }

    sealed class ClosedTerminal : TextWriter
    {
        public override Encoding Encoding => Encoding.UTF8;

        public override void WriteLine(string? value) => throw new IOException("Input/output error");
    }
}
