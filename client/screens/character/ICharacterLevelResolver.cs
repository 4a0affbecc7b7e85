namespace Corvel.UI.Character;

/// <summary>Knows which level to show for a character: on the hero track levels count differently.</summary>
public interface ICharacterLevelResolver
{
    int GetCharacterLevel(ICharacterItem character);

    int GetCharacterLevel(CharacterBattleModel character);

    int GetCharacterLevel(PlayerDiscoverableCharacter character);

    /// <summary>0 for nobody.</summary>
    long GetTeamAvgLevel(IReadOnlyCollection<ICharacterItem> characters);
}
