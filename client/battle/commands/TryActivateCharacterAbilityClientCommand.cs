namespace Corvel.Battle;

/// <summary>Asks for a hero's ability: now, or as soon as the board is at rest.</summary>
public sealed class TryActivateCharacterAbilityClientCommand : IClientCommand
{
    public TryActivateCharacterAbilityClientCommand(string characterLocalId)
    {
        if (string.IsNullOrEmpty(characterLocalId)) throw new ArgumentNullException(nameof(characterLocalId));
        CharacterLocalId = characterLocalId;
    }

    public string CharacterLocalId { get; }
}
