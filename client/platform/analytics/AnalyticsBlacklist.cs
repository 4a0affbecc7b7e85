namespace Orlend.Sdk.Analytics.Client;

using System.Globalization;

/// <summary>
/// What the game service does not want to hear, such as "LogEntry=Timeout|ClientCommand|LogEntryCap=3": no log entries about a
/// timeout, no commands at all, and three log entries a minute.
/// </summary>
sealed class AnalyticsBlacklist
{
    readonly Dictionary<ClientAnalyticsEventType, List<string>> _unwanted = [];

    /// <param name="fail">Told about entries that say nothing; the others hold.</param>
    public AnalyticsBlacklist(string text, Action<string> fail)
    {
        foreach (var entry in text.Split('|'))
        {
            var parts = entry.Split('=', 2);
            if (parts[0] == "") continue;
            if (!Enum.TryParse<ClientAnalyticsEventType>(parts[0], out var type)) fail($"\"{entry}\" in the blacklist names no report.");
            else if (type != ClientAnalyticsEventType.LogEntryCap) (_unwanted.TryGetValue(type, out var words) ? words : _unwanted[type] = []).Add(parts is [_, var word] ? word : "");
            else if (parts is [_, var number] && long.TryParse(number, CultureInfo.InvariantCulture, out var cap)) LogEntryCap = cap;
        }
    }

    /// <summary>How many log entries a minute are welcome; none where nothing is said about it.</summary>
    public long? LogEntryCap { get; }

    public bool Drops(IClientAnalyticsEvent report) =>
        _unwanted.TryGetValue(report.EventType, out var words)
        && words.Any(report.Properties.GetValueOrDefault(ClientAnalyticsProperty.Message, "").Contains);
}
