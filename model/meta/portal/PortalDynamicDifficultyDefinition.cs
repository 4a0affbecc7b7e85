namespace Corvel.Model.Ged;

using System.Globalization;

/// <summary>How hard the portal is for players with heroes of this level, and what it pays them.</summary>
[ContentType("PortalDynamicDifficult", "Portal", "{ContentType}", true)]
public sealed class PortalDynamicDifficultyDefinition : IGameDataEntry
{
    public PortalDynamicDifficultyDefinition()
    {
    }

    public PortalDynamicDifficultyDefinition(
        int level, int enemyLevelOffset, int enemyRarityOffset, int characterLevelBase, string? rewardBase)
    {
        Id = level.ToString(CultureInfo.InvariantCulture);
        AverageHeroLevel = level;
        GlobalEnemyLevelOffset = enemyLevelOffset;
        GlobalEnemyRarityOffset = enemyRarityOffset;
        CharacterLevelBase = characterLevelBase;
        RewardBase = rewardBase;
    }

    public string Id { get; init; } = null!;

    /// <summary>Every level from 1 on needs a record.</summary>
    [NumberRange(1, 5000)]
    public int AverageHeroLevel { get; init; }

    [NumberRange(int.MinValue, int.MaxValue)]
    public int GlobalEnemyLevelOffset { get; init; }

    [NumberRange(-100, 100)]
    public int GlobalEnemyRarityOffset { get; init; }

    /// <summary>The level from which that of offered heroes is drawn.</summary>
    [NumberRange(1, 5000)]
    public int CharacterLevelBase { get; init; }

    public string? RewardBase { get; init; }
}
