namespace Corvel.Model;

using Newtonsoft.Json;

/// <summary>The lines of all dialogs, as the document lists them.</summary>
[ContentTypeContainer("JsonCharacterDialogData", "Packages", false, "{ContentType}")]
public sealed class CharacterDialogContainer
{
    [JsonProperty(nameof(CharacterDialogDefinition))]
    [GameDataEntryCollection(typeof(CharacterDialogDefinition))]
    List<CharacterDialogDefinition> _definitions = [];

    [JsonIgnore]
    public IReadOnlyList<CharacterDialogDefinition> Definitions => _definitions;
}
