namespace Corvel.UI;

public sealed partial class CorvelHudNotificationHelper
{
    const int SmallRoster = 6, FightersThatCount = 5, LevelsBehind = 20;

    [Inject] ICharacterUpgradeProvider _characterUpgradeProvider = null!;
    [Inject] IBrenmoorHeroManager _brenmoorHeroManager = null!;

    /// <summary>Something waits on the page of heroes, or behind one of its buttons.</summary>
    public bool HasNotificationForCharacterRoster() =>
        ShouldShowNotiticationForRoster()
        || ShouldShowPromotionNotification()
        || _player.IsFeatureUnlocked(FeatureUnlock.Inventory) && ShowInventoryNotificationIcon()
        || ShouldShowNotificationForGamingTable();

    /// <summary>All heroes could gain a level together.</summary>
    public bool ShouldShowNotificationForBrenmoorHero() => _brenmoorHeroManager.CanLevelUpRoster;

    /// <summary>Some hero can gain a level or put something on. Of equal heroes only the weakest is asked about levels.</summary>
    public bool ShouldShowNotiticationForRoster()
    {
        var (known, wardrobe, lowest) = (new HashSet<string>(), FindFreeClothes(), FindLowestLevelThatCounts());
        foreach (var hero in Inventory.Characters.OrderBy(hero => hero.Level))
        {
            var isWeakest = known.Add(hero.DefinitionId);
            if (!Counts(hero, lowest)) continue;
            if (isWeakest && CanLevelUp(hero) || CanPutOn(hero, wardrobe)) return true;
        }
        return false;
    }

    public bool ShouldShowLevelUpNotification(ICharacterItem? hero) => hero is not null && Counts(hero, FindLowestLevelThatCounts()) && CanLevelUp(hero);

    /// <summary>Somebody could make room for one more star.</summary>
    public bool CanGainStar(ICharacterItem? hero) =>
        hero is not null && _player.IsFeatureUnlocked(FeatureUnlock.CharacterPromotion) && hero.CanCharacterBePromotedLazy(Inventory, _characterUpgradeProvider);

    bool CanLevelUp(ICharacterItem hero) =>
        !hero.IsOnBrenmoorHero && hero.CanLevelUp(Content, Inventory, _characterUpgradeProvider) == LevelUpValidationResult.Ok;

    /// <summary>Who is far behind the best and does not fight in the story would only distract.</summary>
    bool Counts(ICharacterItem hero, int lowestLevel) =>
        hero.Level >= lowestLevel
        || _player.TeamSelection.HasBattleTeam(BattleTeamKeys.StoryModeKey) && _player.TeamSelection.GetBattleTeam(BattleTeamKeys.StoryModeKey).Characters.Contains(hero);

    int FindLowestLevelThatCounts()
    {
        var levels = Inventory.Characters.Select(hero => hero.Level).ToList();
        if (levels.Count < SmallRoster) return int.MinValue;
        levels.Sort();
        return Math.Max(1, levels[^FightersThatCount] - LevelsBehind);
    }
}
