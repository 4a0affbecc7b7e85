namespace Corvel.Model.Adventure;

/// <summary>How much stronger than written the enemies of a campaign are.</summary>
public interface IEnemyDifficultyProvider
{
    int EnemyLevelOffset { get; }

    int EnemyRarityOffset { get; }
}

/// <inheritdoc />
public sealed class EnemyDifficultyOffset : IEnemyDifficultyProvider
{
    public EnemyDifficultyOffset()
    {
    }

    public EnemyDifficultyOffset(int enemyLevelOffset, int enemyRarityOffset)
    {
        EnemyLevelOffset = enemyLevelOffset;
        EnemyRarityOffset = enemyRarityOffset;
    }

    public int EnemyLevelOffset { get; set; }

    public int EnemyRarityOffset { get; set; }

    /// <summary>Takes the offsets that content gives for players whose heroes are of that level.</summary>
    public EnemyDifficultyOffset WithRosterLevelScaledOffset(
        IAdventureDynamicDifficultyProvider adventureProvider, int averageRosterHeroLevel)
    {
        adventureProvider.ThrowIfNull(nameof(adventureProvider));
        averageRosterHeroLevel.ThrowIfNegative(nameof(averageRosterHeroLevel));
        var definition = adventureProvider.GetDynamicDifficultyDefinition(averageRosterHeroLevel);
        EnemyLevelOffset = definition.GlobalEnemyLevelOffset;
        EnemyRarityOffset = definition.GlobalEnemyRarityOffset;
        return this;
    }
}
