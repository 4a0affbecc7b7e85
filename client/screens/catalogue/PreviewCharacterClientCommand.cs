namespace Corvel.UI.Character;

/// <summary>The player wants to see somebody closer, met or not.</summary>
public sealed class PreviewCharacterClientCommand : IClientCommand
{
    public CharacterDefinition? Character { get; set; }
}
