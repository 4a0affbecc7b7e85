namespace Corvel.Service;

using System.Text;
using Newtonsoft.Json;

/// <summary>Writes what devices say about themselves, and what commands did to the model, as lines of JSON, and counts it.</summary>
public sealed class ServiceReports(TextWriter output)
{
    readonly SortedDictionary<(string Stream, string Name), int> counts = [];

    /// <summary>How many reports of a kind there were.</summary>
    public int Count(string stream, string name) => counts.GetValueOrDefault((stream, name));

    /// <param name="package">A device's report about itself, as it came.</param>
    public void Add(string player, byte[] package)
    {
        try
        {
            var report = ClientAnalyticsExtensions.UnwrapClientAnalyticsPayload(package);
            Add(player, "client", $"{report.EventType}", report.Properties);
        }
        catch (Exception exception) when (exception is FormatException or ArgumentException or InvalidOperationException)
        {
            Add(player, "client", "Unreadable", new { Package = Convert.ToBase64String(package), exception.Message });
        }
    }

    public void Add(string player, string stream, string name, object? content)
    {
        counts[(stream, name)] = Count(stream, name) + 1;
        output.WriteLine(JsonConvert.SerializeObject(new { player, stream, name, content }));
        output.Flush();
    }

    /// <summary>A line for each stream.</summary>
    public override string ToString()
    {
        var summary = new StringBuilder();
        foreach (var stream in counts.GroupBy(count => count.Key.Stream))
            summary.AppendLine($"{stream.Key}, {stream.Sum(count => count.Value)}: {string.Join(", ", stream.OrderByDescending(count => count.Value).Select(count => $"{count.Key.Name} {count.Value}"))}");
        return summary.ToString();
    }
}

/// <summary>What the model's own recorder tells after each command of a player.</summary>
sealed class ServiceAnalytics(GameService service, ServicePlayer? player) : IAnalyticService
{
    const string Stream = "model";

    public Guid SendEvent(string eventType, Dictionary<string, string> properties)
    {
        Add(eventType, properties);
        return Guid.NewGuid();
    }

    public void SendEvent(AnalyticsEvent analyticsEvent) =>
        Add(analyticsEvent.Properties?.GetValueOrDefault("command_type") ?? analyticsEvent.EventType, new { analyticsEvent.Properties, analyticsEvent.Treemap });

    /// <summary>Nobody has spent anything here, and nobody will.</summary>
    public void RequestValue(long requestId, AnalyticsValueType valueType) => player?.Push(PlatformCommand.Callback, answer => answer
        .Write((byte)PlatformCallback.Analytics).Write(requestId).Write((byte)AnalyticsResponseStatus.OK).Write((byte)valueType).Write(0));

    void Add(string name, object? content) => service.Reports.Add(player is null ? "" : service.NameOf(player), Stream, name, content);
}
