namespace Corvel.Monkey;

using System.Diagnostics;
using System.Text.RegularExpressions;

/// <summary>Something that went wrong while the tester played.</summary>
/// <param name="Place">The topmost line of our own code; findings of the same place are one.</param>
/// <param name="Command">How many commands had been sent.</param>
/// <param name="LastCommands">The newest first.</param>
sealed partial record Finding(string Place, string Text, string Trace, string Player, int Seed, int Command, string[] LastCommands, string Picture)
{
    /// <summary>Through these every error goes.</summary>
    static readonly string[] Messengers = ["Corvel.Engine.Log.", "Orlend.Sdk.Logging.", "Corvel.UI.EngineLoggingService.", "Corvel.Monkey."];

    public int Times { get; init; } = 1;

    [GeneratedRegex(@"^\s*at ((?:Corvel|Orlend|Brox|Source)\.\S+?)\(.*?\)(?: in .*?([^/\\]+):line (\d+))?\s*$", RegexOptions.Multiline)]
    private static partial Regex Frame { get; }

    /// <param name="trace">Of the exception; empty for an error that somebody only reported, here and now.</param>
    public static string FindPlace(string trace)
    {
        if (trace.Length == 0) trace = new StackTrace(fNeedFileInfo: true).ToString();
        foreach (Match frame in Frame.Matches(trace))
        {
            var method = frame.Groups[1].Value;
            if (!Messengers.Any(messenger => method.StartsWith(messenger, StringComparison.Ordinal)))
                return frame.Groups[2].Success ? $"{method} ({frame.Groups[2].Value}:{frame.Groups[3].Value})" : method;
        }
        return "outside";
    }
}
