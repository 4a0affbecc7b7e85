namespace Source.Model.Meta;

using Newtonsoft.Json;

/// <summary>Reports which events the player found running.</summary>
public sealed class SendLiveEventsAnalyticsCommand : ModelCommand
{
    [JsonProperty] string _analyticsEventKey = null!;
    [JsonProperty] List<string> _activeEventIds = [];

    public SendLiveEventsAnalyticsCommand() { }

    public SendLiveEventsAnalyticsCommand(string eventKey, IEnumerable<string> activeEvents)
    {
        eventKey.ThrowIfNullOrEmpty(nameof(eventKey));
        activeEvents.ThrowIfNull(nameof(activeEvents));
        _analyticsEventKey = eventKey;
        _activeEventIds = [.. activeEvents];
    }

    public override void Execute(ModelCommandContext context) =>
        context.AnalyticsManager.Analytics.RecordField(_analyticsEventKey, string.Join(',', _activeEventIds));
}
