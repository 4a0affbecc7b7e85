namespace Corvel.Model.BrenmoorHero;

public static class BrenmoorHeroUtilities
{
    /// <summary>For foes that are measured ten times as finely as heroes. Those of the game as it ships are not.</summary>
    public const double BrenmoorHeroEnemyLevelAdjustmentModifier = 10.0;

    public static BrenmoorHeroModel GetHeroTrack(this PlayerModel player) => player.BrenmoorHeroModel
        ?? throw new InvalidOperationException("The player's hero track has not been prepared.");

    /// <summary>The level as players see it on the track: the lowest one is 1.</summary>
    public static int CalculateBrenmoorHeroLevel(int level, int minLevel) => level >= minLevel
        ? level - minLevel + 1
        : throw new InvalidOperationException(
            $"Argument is too small: {level}, where the minimum is {minLevel}. "
            + "Calculating BrenmoorHero level from this value will lead to zero or negative level.");

    /// <summary>Reports who stands on the track, and as what.</summary>
    public static void RecordCharacterAnalytics(ICharacterItem character) => RecordCustomAnalytics(character,
    [
        ("Rarity", character.Rarity.ToString()),
        ("RarityValue", (int)character.Rarity),
        ("Level", character.Level),
        ("RefId", character.RefId),
        ("ItemType", character.ItemType.ToString()),
        ("DefinitionId", character.DefinitionId),
        ("Faction", character.Faction.ToString()),
    ]);

    public static void RecordRarityAnalytics(ICharacterItem character) => RecordCustomAnalytics(character,
        [("Rarity", character.Rarity.ToString()), ("RarityValue", (int)character.Rarity)]);

    static void RecordCustomAnalytics(ICharacterItem character, IEnumerable<(string Name, object Value)> values)
    {
        var record = new Recordable();
        foreach (var (name, value) in values)
            record.RecordField(name, value);
        ((IAnalyzable)character).GetAnalyticsView().RecordProperties(record);
    }
}
