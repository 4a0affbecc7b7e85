namespace Corvel.UI.Missions;

/// <summary>Chooses whom of the enemies to show before a battle.</summary>
public static class MissionDetailsUtilityExtensions
{
    /// <summary>A boss of three parts is shown as it stands in battle, seen from the front.</summary>
    public static bool TrySelectMultiPartEnemyForPreview(this IEnumerable<EnemyInstanceDefinition> uniqueEnemies, out List<EnemyInstanceDefinition> result)
    {
        uniqueEnemies.ThrowIfNull(nameof(uniqueEnemies));
        EnemyInstanceDefinition? left = null, middle = null, right = null;
        foreach (var enemy in uniqueEnemies.Where(IsVisible))
        {
            if (IsPart(enemy, "Middle")) middle = enemy;
            else if (IsPart(enemy, "Left")) left = enemy;
            else if (IsPart(enemy, "Right")) right = enemy;
        }
        result = left is null || middle is null || right is null ? [] : [right.Value, middle.Value, left.Value];
        return result.Count > 0;
    }

    /// <summary>One of each kind that attacks, the strongest first.</summary>
    public static List<EnemyInstanceDefinition> SelectEnemiesForPreview(this IEnumerable<EnemyInstanceDefinition> uniqueEnemies)
    {
        uniqueEnemies.ThrowIfNull(nameof(uniqueEnemies));
        return [.. uniqueEnemies.Where(enemy => enemy.CanAttack && IsVisible(enemy)).DistinctBy(enemy => enemy.DefinitionId).OrderByDescending(Threat)];
    }

    /// <summary>The craft of most enemies.</summary>
    public static FactionColor GetMainFaction(this CurrentMissionModel mission) =>
        mission.EnemyWaves.SelectMany(wave => wave).GroupBy(enemy => enemy.Faction).MaxBy(craft => craft.Count())?.Key ?? default;

    static FixedPoint Threat(EnemyInstanceDefinition enemy) => enemy.MaxAttack * enemy.Level;

    static bool IsVisible(EnemyInstanceDefinition enemy) => !string.IsNullOrEmpty(enemy.PreviewPrefabPath);

    static bool IsPart(EnemyInstanceDefinition enemy, string part) => enemy.DefinitionId!.Contains(part, StringComparison.OrdinalIgnoreCase);
}
