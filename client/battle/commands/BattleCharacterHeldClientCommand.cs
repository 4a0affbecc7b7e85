namespace Corvel.Battle;

/// <summary>The player holds a finger on a hero's portrait.</summary>
public sealed class BattleCharacterHeldClientCommand : IClientCommand
{
    public BattleCharacterHeldClientCommand(string characterLocalId)
    {
        if (string.IsNullOrEmpty(characterLocalId)) throw new ArgumentNullException(nameof(characterLocalId));
        CharacterLocalId = characterLocalId;
    }

    public string CharacterLocalId { get; }
}
