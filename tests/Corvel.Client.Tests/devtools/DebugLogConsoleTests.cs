/*
 * Sends typed lines to the console and checks both what was called and what was logged last. The
 * constructor registers two private methods of this class as the commands "coins" and "say", which
 * write what they were given into a list. A line that is refused must leave that list empty.
 */
namespace Corvel.Client.Tests.DevTools;

using System.Numerics;
using Corvel.DevTools;

public sealed class DebugLogConsoleTests : IDisposable
{
    readonly World world = new();
    readonly LogCapture log = new();
    readonly List<object> done = [];

    /// <summary>
    /// xUnit makes a new instance for each row, so both names are registered again each time; the
    /// row for "help" still expects them once.
    /// </summary>
    public DebugLogConsoleTests()
    {
        DebugLogConsole.AddCommandInstance("coins", nameof(GiveCoins), this);
        DebugLogConsole.AddCommandInstance("say", nameof(Say), this);
    }

    public void Dispose()
    {
        log.Dispose();
        world.Dispose();
    }

    /// <summary>
    /// A row without further values expects no call at all. The good "say" row shows the reading:
    /// quotes hold a text with a space together, TRUE becomes True, and [2 -3.5] becomes a vector.
    /// </summary>
    [Theory]
    [InlineData("coins 500", "Info: Executing command: coins", "500")]
    [InlineData("coins", "Error: Parameter count mismatch: 1 parameters are needed")]
    [InlineData("coins many", "Error: Can't convert many to integer")]
    [InlineData("dust 5", "Error: Can't find command: dust")]
    [InlineData("say \"good evening\" TRUE [2 -3.5]", "Info: Executing command: say", "good evening True <2, -3.5>")]
    [InlineData("say hello 1 [2 3]", "Error: String is not valid: hello. Don't forget to wrap it with double quotes")]
    [InlineData("say \"a\" maybe [2 3]", "Error: Can't convert maybe to boolean")]
    [InlineData("say \"a\" 0 2,3", "Error: Vector is not valid: 2,3. Don't forget to wrap it with square brackets ( [] )")]
    [InlineData("say \"a\" 0 [1]", "Error: There is no vector struct of size 1")]
    [InlineData("say \"a 0 [1 2]", "Error: A string or a vector is not closed: \"a 0 [1 2]")]
    [InlineData("help", "Info: Available commands:\n- help: LogAllCommands()\n- coins: GiveCoins(Integer)\n- say: Say(String, Boolean, Numerics.Vector2)")]
    public void AnOrderIsCarriedOutOrItsMistakeIsNamed(string line, string lastLine, params string[] expected)
    {
        DebugLogConsole.ExecuteCommand(line);
        Assert.Equal(expected, done.Select(order => order.ToString()));
        Assert.Equal(lastLine, log.Lines[^1]);
    }

    void GiveCoins(int amount) => done.Add(amount);

    /// <summary>
    /// Invariant, so that -3.5 keeps its point where the machine's culture writes a comma.
    /// </summary>
    void Say(string text, bool isLoud, Vector2 place) => done.Add(FormattableString.Invariant($"{text} {isLoud} {place}"));
}
