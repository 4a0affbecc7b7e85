namespace Corvel.Model.Ged;

using Corvel.Model.Ged.Events;
using Newtonsoft.Json;
using Orlend.Sdk.ContentManagement.Annotations;

/// <summary>The events, as the document lists them.</summary>
[ContentTypeContainer("JsonEventData", "Packages", false, "{ContentType}")]
public sealed class EventDataContainer
{
    [JsonProperty(nameof(EventHubDefinition))]
    [GameDataEntryCollection(typeof(EventHubDefinition))]
    readonly List<EventHubDefinition> _eventHubDefinitions = [];

    [JsonProperty(nameof(TokenEventDefinition))]
    [GameDataEntryCollection(typeof(TokenEventDefinition))]
    readonly List<TokenEventDefinition> _tokenEventDefinitions = [];

    [JsonProperty(nameof(EventQuestsDefinition))]
    [GameDataEntryCollection(typeof(EventQuestsDefinition))]
    readonly List<EventQuestsDefinition> _eventQuestDefinitions = [];

    [JsonIgnore]
    public IReadOnlyList<EventHubDefinition> EventHubDefinitions => _eventHubDefinitions;

    [JsonIgnore]
    public IReadOnlyList<TokenEventDefinition> TokenEventDefinitions => _tokenEventDefinitions;

    [JsonIgnore]
    public IReadOnlyList<EventQuestsDefinition> EventQuestDefinitions => _eventQuestDefinitions;
}
