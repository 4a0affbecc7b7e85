/*
 * Groups event hubs, token events and event quests in tables that are empty when the document has
 * none.
 */
namespace Corvel.Model.Ged;

using Newtonsoft.Json;

/// <summary>The events, as the document lists them.</summary>
[ContentTypeContainer("JsonEventData", "Packages", false, "{ContentType}")]
public sealed class EventDataContainer
{
    [JsonProperty(nameof(EventHubDefinition))]
    public ContentTable<EventHubDefinition> EventHubDefinitions { get; private set; } = new();

    [JsonProperty(nameof(TokenEventDefinition))]
    public ContentTable<TokenEventDefinition> TokenEventDefinitions { get; private set; } = new();

    /// <summary>
    /// The key has a plural inside, EventQuestsDefinition, because it follows the type and not the
    /// property.
    /// </summary>
    [JsonProperty(nameof(EventQuestsDefinition))]
    public ContentTable<EventQuestsDefinition> EventQuestDefinitions { get; private set; } = new();
}
