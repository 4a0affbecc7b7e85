namespace Brox.Sdk;

/// <summary>One analytics event: its own properties and, by type name, the records of the models it changed.</summary>
public sealed class AnalyticsEvent
{
    public string EventType { get; set; } = "";

    public Dictionary<string, string> Properties { get; set; } = [];

    public Dictionary<string, List<Dictionary<string, string>>>? Treemap { get; set; }
}
