namespace Corvel.UI.BrenmoorHero;

/// <summary>Reads the hero track from the player, who may never have set foot on it.</summary>
public sealed class BrenmoorHeroManager : IBrenmoorHeroManager, ICharacterLevelResolver
{
    /// <summary>Heroes of a battle below it are guests who never were on the track.</summary>
    const int LowestTrackLevel = 240;

    [Inject] PlayerModel _playerModel = null!;

    public int MinLevel => Track?.MinLevel ?? 0;

    public bool IsOnBrenmoorHeroLevelUpTrack => Track is { IsOnBrenmoorHeroTrack: true };

    BrenmoorHeroModel? Track => _playerModel.BrenmoorHeroModel;

    public int GetCurrentBrenmoorHeroLevel() => BrenmoorHeroUtilities.CalculateBrenmoorHeroLevel(Track!.CurrentRosterLevel, MinLevel);

    public int GetCharacterLevel(ICharacterItem character) => character.IsOnBrenmoorHero ? Convert(character.Level) : character.Level;

    public int GetCharacterLevel(CharacterBattleModel character) => character.Level >= LowestTrackLevel ? Convert(character.Level) : character.Level;

    public int GetCharacterLevel(PlayerDiscoverableCharacter character) => Convert(character.Level);

    public long GetTeamAvgLevel(IReadOnlyCollection<ICharacterItem> characters)
    {
        var level = (int)characters.TeamAvgLevel();
        if (level == 0 || !IsOnBrenmoorHeroLevelUpTrack) return level;
        return level < MinLevel ? 1 : Convert(level);
    }

    int Convert(int level) => IsOnBrenmoorHeroLevelUpTrack ? BrenmoorHeroUtilities.CalculateBrenmoorHeroLevel(level, MinLevel) : level;
}
