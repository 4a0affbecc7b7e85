namespace Corvel.Model.Ged;

using Newtonsoft.Json;

/// <summary>The events, as the document lists them.</summary>
[ContentTypeContainer("JsonEventData", "Packages", false, "{ContentType}")]
public sealed class EventDataContainer
{
    [JsonProperty(nameof(EventHubDefinition))]
    [GameDataEntryCollection(typeof(EventHubDefinition))]
    List<EventHubDefinition> _eventHubDefinitions = [];

    [JsonProperty(nameof(TokenEventDefinition))]
    [GameDataEntryCollection(typeof(TokenEventDefinition))]
    List<TokenEventDefinition> _tokenEventDefinitions = [];

    [JsonProperty(nameof(EventQuestsDefinition))]
    [GameDataEntryCollection(typeof(EventQuestsDefinition))]
    List<EventQuestsDefinition> _eventQuestDefinitions = [];

    [JsonIgnore]
    public IReadOnlyList<EventHubDefinition> EventHubDefinitions => _eventHubDefinitions;

    [JsonIgnore]
    public IReadOnlyList<TokenEventDefinition> TokenEventDefinitions => _tokenEventDefinitions;

    [JsonIgnore]
    public IReadOnlyList<EventQuestsDefinition> EventQuestDefinitions => _eventQuestDefinitions;
}
