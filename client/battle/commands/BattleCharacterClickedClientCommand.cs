/*
 * Carries the character's local id, which is never null or empty, because the constructor throws
 * ArgumentNullException for both.
 */
namespace Corvel.Battle;

/// <summary>The player has tapped a hero's portrait.</summary>
public sealed class BattleCharacterClickedClientCommand : IClientCommand
{
    public BattleCharacterClickedClientCommand(string characterLocalId)
    {
        if (string.IsNullOrEmpty(characterLocalId)) throw new ArgumentNullException(nameof(characterLocalId));
        CharacterLocalId = characterLocalId;
    }

    public string CharacterLocalId { get; }
}
