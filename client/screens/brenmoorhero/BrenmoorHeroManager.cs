namespace Corvel.UI.BrenmoorHero;

/// <summary>Reads the hero track from the player, who may never have set foot on it.</summary>
public sealed class BrenmoorHeroManager : IBrenmoorHeroManager, ICharacterLevelResolver
{
    [Inject] PlayerModel _playerModel = null!;
    [Inject] ICommandPipeline _commandPipeline = null!;
    [Inject] ICharacterUpgradeProvider _characterUpgradeProvider = null!;

    BrenmoorHeroModel? Track => _playerModel.BrenmoorHeroModel;

    public int MinLevel => Track?.MinLevel ?? 0;

    public int MaxLevel => Track?.MaxLevel ?? 0;

    // --- The way there ---

    public bool CanEnterBrenmoorHeroLevelUpTrack => IsUnlocked && Track!.CanEnterBrenmoorHeroLevelUpTrack(_playerModel.MainInventory);

    public bool IsOnBrenmoorHeroLevelUpTrack => Track is { IsOnBrenmoorHeroTrack: true };

    public void EnterBrenmoorHeroLevelUpTrack()
    {
        if (CanEnterBrenmoorHeroLevelUpTrack)
            _commandPipeline.ExecuteCommand(new EnterBrenmoorHeroLevelUpTrackCommand(_playerModel));
    }

    public bool IsFeatureUnlocked(bool masterUnlocked) => masterUnlocked
        ? _playerModel.AvailabilityResolver.IsFeatureMasterEnabled(FeatureUnlock.BrenmoorHero)
        : _playerModel.AvailabilityResolver.IsFeatureUnlocked(FeatureUnlock.BrenmoorHero);

    // --- The next level of all ---

    public int GetCurrentBrenmoorHeroLevel() => BrenmoorHeroUtilities.CalculateBrenmoorHeroLevel(Track!.CurrentRosterLevel, MinLevel);

    public LevelUpValidationResult GetLevelUpAvailabilityState() => Track!.GetLevelUpValidationResult(_playerModel.MainInventory, _commandPipeline.ContentManager!);

    public IReadOnlyList<ItemAmountDefinition> GetNextLevelUpCost() =>
        _characterUpgradeProvider.FindLevelDefinition(_playerModel.MainInventory.Characters.First().NextLevel)!.Cost;

    public bool CanLevelUpRoster => IsUnlocked && IsOnBrenmoorHeroLevelUpTrack && GetLevelUpAvailabilityState() == LevelUpValidationResult.Ok;

    public void LevelUpRoster()
    {
        if (CanLevelUpRoster) _commandPipeline.ExecuteCommand(new LevelUpBrenmoorHeroRosterCommand(_playerModel));
    }

    // --- The level to show ---

    public int GetCharacterLevel(ICharacterItem character) =>
        character.IsOnBrenmoorHero ? Convert(character.Level)
        : character.Scope == InventoryItemScope.Adventure ? ConvertGuest(character.Level)
        : character.Level;

    /// <summary>Heroes of a battle below the track are guests who never were on it.</summary>
    public int GetCharacterLevel(CharacterBattleModel character) =>
        character.Level >= MinLevel ? Convert(character.Level)
        : _playerModel.CurrentMission.GameplayMode == GameplayMode.Adventure ? ConvertGuest(character.Level)
        : character.Level;

    public int GetCharacterLevel(PlayerDiscoverableCharacter character) => character.Level >= MinLevel ? Convert(character.Level) : character.Level;

    public long GetTeamAvgLevel(IReadOnlyCollection<ICharacterItem> characters)
    {
        var level = (int)characters.TeamAvgLevel();
        if (level == 0 || !IsOnBrenmoorHeroLevelUpTrack) return level;
        return level < MinLevel ? 1 : Convert(level);
    }

    bool IsUnlocked => IsFeatureUnlocked(masterUnlocked: false);

    /// <summary>Whoever is lost on the moor stands beside the player's heroes there, and counts like its foes.</summary>
    int ConvertGuest(int level) => _playerModel.GetAdjustedEnemyLevel(level, GameplayMode.Adventure);

    int Convert(int level) => IsOnBrenmoorHeroLevelUpTrack ? BrenmoorHeroUtilities.CalculateBrenmoorHeroLevel(level, MinLevel) : level;
}
