/*
 * Holds the steps of a summoning that need no state: drawing a definition, working out the level
 * and packing both into an instance. SummonEnemyEffect calls them in that order and looks for a
 * free position after the draw.
 */
namespace Corvel.Model.Battle.Ability.Effects;

public static class SummonEnemyHelper
{
    /// <summary>Any enemy that carries all tags; null, and no draw, when there is none.</summary>
    public static EnemyDefinition? ChooseEnemy(IEnemyProvider provider, IReadOnlySet<string> tags, IRandomModel random)
    {
        List<EnemyDefinition> candidates = [.. provider.GetDefinitionsWithTags(tags)];
        return candidates.Count == 0 ? null : candidates[random.Next(candidates.Count)];
    }

    public static int GetSummonLevel(int summonerLevel, SummonEnemyEffectDefinition definition)
    {
        // Rounded, then raised to at least 1: level 10 with multiplier 0.82 and offset 1 gives
        // 9.2, so 9; with multiplier 0.5 and offset -7 it gives -2, so 1.
        var level = new FixedPoint(summonerLevel) * definition.TargetLevelMultiplier + definition.TargetLevelOffset;
        return System.Math.Max(1, (int)FixedPoint.Round(level));
    }

    public static EnemyInstanceDefinition CreateInstance(
        EnemyDefinition enemy,
        GridIndex position,
        int level,
        Rarity rarity,
        bool isObjective,
        int initialAttackTimer,
        IEnemyProvider enemyProvider)
    {
        var layout = new EnemyLayoutDefinition(
            enemy.Id,
            position.Row,
            position.Column,
            level,
            rarity,
            isObjective,
            initialAttackTimer,
            levelOffset: 0,
            rarityOffset: 0);
        return new EnemyInstanceDefinition(enemy, layout, enemyProvider);
    }
}
