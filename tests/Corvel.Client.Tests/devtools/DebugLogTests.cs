/*
 * Checks how the log of the developer tools gathers, filters and limits messages, and how
 * LogSplitter cuts long ones. The first two tests feed the log through Receive and read it back
 * with GetShown; the third uses a splitter alone.
 */
namespace Corvel.Client.Tests.DevTools;

public sealed class DebugLogTests
{
    readonly DebugLog log = new();

    [Fact]
    public void EqualMessagesAreOneEntryWithTheSignOfTheFirst()
    {
        // A comes three times, first as a warning, and B once as an error. Collapsed, A counts 3
        // and stays a warning, so the filter for errors shows B alone; the counts by level still
        // take all four messages: two warnings, two errors.
        Receive(Engine.LogLevel.Warning, "A");
        Receive(Engine.LogLevel.Error, "A");
        Receive(Engine.LogLevel.Error, "B");
        Receive(Engine.LogLevel.Warning, "A");
        (log.Filter, log.IsCollapsed) = (DebugLogFilter.Error, true);
        Assert.Equal(["B"], log.GetShown().Select(entry => entry.Line.Text));
        Assert.Equal((0, 2, 2), (log.InfoCount, log.WarningCount, log.ErrorCount));
        log.Filter = DebugLogFilter.All;
        Assert.Equal([3, 1], log.GetShown().Select(entry => entry.CollapsedCount));
    }

    [Fact]
    public void ANoisyNightLeavesTheNewestMessages()
    {
        // Ten more than fit, so "0" to "9" fall out and "10" is the oldest left.
        for (var i = 0; i < DebugLog.MostArrivals + 10; i++) Receive(Engine.LogLevel.Info, $"{i}");
        log.IsCollapsed = true;
        Assert.Equal(DebugLog.MostArrivals, log.GetShown().Count);
        Assert.Equal("10", log.GetShown()[0].Line.Text);
    }

    [Fact]
    public void LongTextsAreCutIntoNumberedPieces()
    {
        var splitter = new LogSplitter("Monkey Log", 400);
        // The number is read from a first message instead of assumed. The empty message gives no
        // piece but uses up a number, hence before + 2 below; 900 letters become pieces of 400,
        // 400 and 100.
        var before = int.Parse(splitter.SplitMessage("x").Single().Split('(', '|')[1]);
        Assert.Empty(splitter.SplitMessage(""));
        var letters = new string('a', 900);
        Assert.Equal(
            [$"Monkey Log:({before + 2}|0):{letters[..400]}", $"Monkey Log:({before + 2}|1):{letters[..400]}", $"Monkey Log:({before + 2}|2):{letters[..100]}"],
            splitter.SplitMessage(letters));
    }

    void Receive(Engine.LogLevel level, string text) => log.Receive(new(level, text, ""));
}
