namespace Corvel.Model.Ged;

using Newtonsoft.Json;

/// <summary>Tells an outside analytics service when the player does something.</summary>
[ContentType("External Analytics Event Definition", "Analytics", "{ContentType}", true)]
public sealed class ExternalAnalyticsEventDefinition : IGameDataEntry, IEventRuleDefinition
{
    readonly Lazy<ReadOnlySet<string>> _ruleTags;

    public ExternalAnalyticsEventDefinition() => _ruleTags = new(() => TagParser.ParseTags(TagText).AsReadOnly());

    public string Id { get; init; } = null!;

    public GameEvent RuleEvent { get; init; }

    [JsonProperty("RuleTags")]
    public string TagText { get; init; } = "";

    public string? ExternalEventName { get; init; }

    /// <summary>Once per player, not every time.</summary>
    public bool IsTriggeredOnce { get; init; }

    /// <summary>Empty when the event has no parameter.</summary>
    public string? ExternalEventParameterName { get; init; }

    public string? ExternalEventParameterValueExpression { get; init; }

    [JsonIgnore]
    public ReadOnlySet<string> RuleTags => _ruleTags.Value;
}
