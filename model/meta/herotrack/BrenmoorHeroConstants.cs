namespace Corvel.Model.BrenmoorHero;

/// <summary>Who may enter the track, and under which names the rest of the game knows it.</summary>
public static class BrenmoorHeroConstants
{
    /// <summary>So many of the best heroes must have come all the way.</summary>
    public const int TopCharacterCount = 5;

    public const string TutorialKey = "BrenmoorHero";

    /// <summary>The lowest rarity that counts as all the way.</summary>
    public const Rarity MinRarity = Rarity.Ultra;

    public static class Config
    {
        public const string MinLevelStr = "BrenmoorHero.Level.Min";
        public const string MaxLevelStr = "BrenmoorHero.Level.Max";
    }
}
