namespace Corvel.Model.Ged;

using Newtonsoft.Json;

/// <summary>Starts a tutorial when the player does something for which it helps.</summary>
[ContentType("Contextual tutorial rules", "Tutorial", "{ContentType}", true)]
public sealed class ContextualTutorialRuleDefinition : IGameDataEntry, IEventRuleDefinition
{
    readonly Lazy<ReadOnlySet<string>> _ruleTags;

    public ContextualTutorialRuleDefinition() => _ruleTags = new(() => TagParser.ParseTags(TagText).AsReadOnly());

    public string Id { get; init; } = null!;

    public string TutorialId { get; init; } = null!;

    public GameEvent RuleEvent { get; init; }

    /// <summary>A rule that must hold besides; empty when the event is enough.</summary>
    public string? TriggerRequirements { get; init; }

    [JsonProperty("RuleTags")]
    public string? TagText { get; init; }

    [JsonIgnore]
    public ReadOnlySet<string> RuleTags => _ruleTags.Value;
}
