namespace Corvel.UI;

/// <summary>Characters, their levels and their cards.</summary>
public sealed partial class CommonBindingFunctions
{
    public CharacterDefinition GetCharacterDefinition(string definitionId) => _characterUpgradeProvider.GetDefinition(definitionId);

    public int GetCharacterLevel(ICharacterItem character) => _characterLevelResolver.GetCharacterLevel(character);

    public int GetCharacterLevel(PlayerDiscoverableCharacter character) => _characterLevelResolver.GetCharacterLevel(character);

    public string GetCharacterLevelAsString(ICharacterItem character) => GetCharacterLevelAsString(character.Level);

    /// <summary>On the hero track the lowest level is 1.</summary>
    public string GetCharacterLevelAsString(int level) =>
        Digits(IsOnBrenmoorHeroLevelUpTrack() ? BrenmoorHeroUtilities.CalculateBrenmoorHeroLevel(level, _brenmoorHeroManager.MinLevel) : level);

    public string GetCharacterLevelAsString(string level) => GetCharacterLevelAsString(int.Parse(level));

    public bool IsOnBrenmoorHeroLevelUpTrack() => _brenmoorHeroManager.IsOnBrenmoorHeroLevelUpTrack;

    /// <summary>The level of all heroes, once they climb together.</summary>
    public int GetRosterLevel() => IsOnBrenmoorHeroLevelUpTrack() ? _brenmoorHeroManager.GetCurrentBrenmoorHeroLevel() : 0;

    public bool CanResetCharacterLevel(ICharacterItem character) => !IsOnBrenmoorHeroLevelUpTrack() && ResetCharacterLevelCommand.CharacterIsValidForReset(character);

    public object[] GetNextLevelAndName(ICharacterItem character) => [character.NextLevel, _localization.Get(character.DisplayNameKey!)];

    /// <summary>What the hero can do above all.</summary>
    public IEnumerable<AbilityUnlockViewModel> GetFirstAbility(ICharacterItem character) =>
        new AbilityViewHelper(_player.AbilityDefinitionProvider, _localization)
            .GetDisplayedAbilitiesForCharacter(character.DefinitionId, character.Level, didLevelUp: false)
            .Take(1);

    /// <summary>Who somebody is, and what they can do.</summary>
    public Explanation Introduce(InventoryItem hero) => new(
        _localization.Get(hero.RosterNameKey!),
        string.Join('\n', GetFirstAbility(hero).Select(power => power.Definition.DescriptionKey).Prepend(hero.VariantNameKey!).Select(key => _localization.Get(key))));

    /// <summary>Who a foe is, and what it can do.</summary>
    public Explanation IntroduceFoe(EnemyPreviewViewModel foe) => new(
        foe.DisplayName,
        string.Join('\n', AbilityTooltipViewModel.RemoveHiddenSlots(_player.AbilityDefinitionProvider.GetAbilitiesForLevel(foe.DefinitionId, foe.Level))
            .OrderBy(ability => ability.SlotId).Select(ability => _localization.Get(ability.DescriptionKey))));

    /// <summary>The name of a colour, and whom it beats.</summary>
    public Explanation IntroduceCraft(FactionColor craft) => new(_localization.Get($"FactionColor.{craft}"), _localization.Get($"Battle.GemInfo.GemDescription.{craft}"));

    /// <summary>Abilities that are new or better then.</summary>
    public IEnumerable<AbilityUnlockViewModel> GetWhatNextLevelTeaches(ICharacterItem character) =>
        new AbilityViewHelper(_player.AbilityDefinitionProvider, _localization)
            .GetDisplayedAbilitiesForCharacter(character.DefinitionId, character.NextLevel, didLevelUp: true)
            .Where(ability => ability.IsNews);

    /// <summary>None for what is no character.</summary>
    public CharacterCardDetailedViewModel? ToCharacterCard(IInventoryItem? item) =>
        AsCharacter(item) is { } character ? CreateCard(character, GetCharacterLevel(character)) : null;

    /// <summary>A character of another player, whose level may be from before the hero track.</summary>
    public CharacterCardDetailedViewModel? ToCharacterCard(PlayerDiscoverableCharacter? character)
    {
        if (character is null) return null;
        var isOnTrack = IsOnBrenmoorHeroLevelUpTrack() && character.Level >= _brenmoorHeroManager.MinLevel;
        return CreateCard(character.DefinitionId, character.Rarity, isOnTrack ? GetCharacterLevel(character) : character.Level);
    }

    public IEnumerable<CharacterCardDetailedViewModel?> ToCharacterCards(IEnumerable<IInventoryItem> items) => items.Select(item => ToCharacterCard(item));

    public CharacterCardDetailedViewModel? ToCharacterCardWithName(IInventoryItem? item) =>
        AsCharacter(item) is { } character
            ? CreateCard(character, GetCharacterLevel(character)) with { DisplayNameKey = character.RosterNameKey ?? "" }
            : null;

    /// <summary>With what earlier battles have left of the character, where that is shown.</summary>
    public CharacterCardDetailedViewModel? ToDetailedCharacterCard(TeamSelectionHeroModel? hero) =>
        ToCharacterCardWithName(hero?.Character) is { } card
            ? card with { NormalizedHealth = hero!.CharacterGameplayStats.CurrentHealth, NormalizedMana = hero.CharacterGameplayStats.CurrentMana, ShowGameplayStats = hero.ShowGameplayStats }
            : null;

    /// <summary>A character that comes to the player now: it joins the hero track at once.</summary>
    public CharacterCardDetailedViewModel? ToNewCharacterCard(IInventoryItem? item)
    {
        if (AsCharacter(item) is not { } character) return null;
        var isOnTrack = IsOnBrenmoorHeroLevelUpTrack();
        return CreateCard(character, isOnTrack ? _brenmoorHeroManager.GetCurrentBrenmoorHeroLevel() : character.Level) with
        {
            DisplayNameKey = character.RosterNameKey ?? "",
            IsGamingTableLevelActivated = false,
            IsBrenmoorHeroCharacter = isOnTrack,
        };
    }

    // --- Their pictures ---

    public string GetPortraitFramePath(FactionColor faction) => Content.GetGameData().GetCharacterCardBorderPath(faction);

    public string GetPortraitBackPath(FactionColor faction) => Content.GetGameData().GetFullBackdropColorIconPath(faction);

    public string GetFactionBadgePath(FactionColor faction) => Content.GetGameData().GetColorSmallIconPath(faction);

    /// <summary>The boss, whoever else strikes harder there.</summary>
    public string GetStrongestFoePath(CurrentMissionModel mission) =>
        mission.UniqueEnemies.SelectEnemiesForPreview().OrderByDescending(foe => foe.Tags!.Contains("Boss")).Select(foe => foe.PreviewPrefabPath!).FirstOrDefault("");

    public string GetCardFramePath(Rarity rarity) => _characterUpgradeProvider.GetRarityDefinition(rarity).CombatRarityFramePrefabDefinition;

    public Engine.Color GetRarityColor(Rarity rarity) => RarityVisualColors.GetVisualColor(rarity);

    static ICharacterItem? AsCharacter(IInventoryItem? item) => item is ICharacterItem { ItemType: ItemType.Character } character ? character : null;

    CharacterCardDetailedViewModel CreateCard(ICharacterItem character, int level) => CreateCard(character.DefinitionId, character.Rarity, level) with
    {
        IsGamingTableLevelActivated = character.IsGamingTableLevelActive,
        IsBrenmoorHeroCharacter = character.IsOnBrenmoorHero,
    };

    CharacterCardDetailedViewModel CreateCard(string definitionId, Rarity rarity, int level)
    {
        var definition = GetCharacterDefinition(definitionId);
        return new(
            definition.PortraitImagePath, definition.FullBodyPrefabPath, definition.Faction, definition.Tier, rarity, level,
            DisplayNameKey: "", IsGamingTableLevelActivated: false, IsBrenmoorHeroCharacter: false, ShowGameplayStats: false, NormalizedHealth: 1, NormalizedMana: 0);
    }
}
