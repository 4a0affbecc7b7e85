namespace Corvel.Model;

using Newtonsoft.Json;

/// <summary>The lines of all dialogs, as the document lists them.</summary>
[ContentTypeContainer("JsonCharacterDialogData", "Packages", false, "{ContentType}")]
public sealed class CharacterDialogContainer
{
    [JsonProperty(nameof(CharacterDialogDefinition))]
    public ContentTable<CharacterDialogDefinition> Definitions { get; private set; } = new();
}
