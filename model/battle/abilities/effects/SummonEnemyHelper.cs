namespace Corvel.Model.Battle.Ability;

using Corvel.Model.Ged;

public static class SummonEnemyHelper
{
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
            enemy.Id, position.Row, position.Column, level, rarity, isObjective, initialAttackTimer, levelOffset: 0, rarityOffset: 0);
        return new EnemyInstanceDefinition(enemy, layout, enemyProvider);
    }
}
