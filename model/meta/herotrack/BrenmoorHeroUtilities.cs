namespace Corvel.Model.BrenmoorHero;

public static class BrenmoorHeroUtilities
{
    /// <summary>How many enemy levels one hero level is worth.</summary>
    public const double BrenmoorHeroEnemyLevelAdjustmentModifier = 10.0;

    /// <summary>The level as players see it on the track: the lowest one is 1.</summary>
    public static int CalculateBrenmoorHeroLevel(int level, int minLevel) => level >= minLevel
        ? level - minLevel + 1
        : throw new InvalidOperationException(
            $"Argument is too small: {level}, where the minimum is {minLevel}. "
            + "Calculating BrenmoorHero level from this value will lead to zero or negative level.");
}
