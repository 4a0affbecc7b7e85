namespace Corvel.Model.Battle.Ability;

/// <summary>What lies below an enemy: the columns of the gem board, and the characters who stand under those.</summary>
public static class TargetSelectorsHelper
{
    const int EnemyColumnsOverGemColumn = 2;

    /// <summary>By team size and slot: the gem columns over the character.</summary>
    static readonly int[][][] ColumnsOverSlots =
    [
        [],
        [[2, 3, 4]],
        [[0, 1, 2], [4, 5, 6]],
        [[0, 1], [2, 3, 4], [5, 6]],
        [[0, 1], [1, 2, 3], [3, 4, 5], [5, 6]],
        [[0, 1], [1, 2], [2, 3, 4], [4, 5], [5, 6]],
    ];

    /// <summary>From left to right.</summary>
    public static List<int> GetColumnsUnderEnemy(EnemyBattleModel enemy)
    {
        var first = enemy.ColumnPosition / EnemyColumnsOverGemColumn;
        var last = (enemy.ColumnPosition + enemy.Width - 1) / EnemyColumnsOverGemColumn;
        var columns = new List<int>(last - first + 1);
        for (var column = first; column <= last; column++)
            columns.Add(column);
        return columns;
    }

    /// <summary>The slots in the order in which the columns lead to them.</summary>
    public static List<int> GetCharactersSlotsUnderColumns(IReadOnlyList<int> columnIndices, int teamSize)
    {
        if (teamSize < 0 || teamSize >= ColumnsOverSlots.Length)
            throw new NotImplementedException($"TeamSize:{teamSize} columns relation has not been implemented!");

        var columnsOverSlots = ColumnsOverSlots[teamSize];
        var slots = new List<int>(teamSize);
        for (var i = 0; i < columnIndices.Count; i++)
        {
            for (var slot = 0; slot < columnsOverSlots.Length; slot++)
            {
                if (columnsOverSlots[slot].AsSpan().Contains(columnIndices[i]) && !slots.Contains(slot))
                    slots.Add(slot);
            }
        }
        return slots;
    }

    /// <summary>
    /// The items from the middle outwards, to the left and right in turn. Of two in the middle the left one comes first,
    /// and the next one then lies to the right.
    /// </summary>
    public static List<T> FromCenterOut<T>(IReadOnlyList<T> items)
    {
        var center = (items.Count - 1) / 2;
        var firstSide = items.Count % 2 == 0 ? 1 : -1;
        var ordered = new List<T>(items.Count);
        for (var i = 0; i < items.Count; i++)
        {
            var side = i % 2 == 1 ? firstSide : -firstSide;
            ordered.Add(items[center + side * ((i + 1) / 2)]);
        }
        return ordered;
    }
}
