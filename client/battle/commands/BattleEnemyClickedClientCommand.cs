/*
 * Carries the enemy's local id; the constructor throws ArgumentNullException for an empty id as
 * well as for null.
 */
namespace Corvel.Battle;

/// <summary>The player has tapped an enemy.</summary>
public sealed class BattleEnemyClickedClientCommand : IClientCommand
{
    public BattleEnemyClickedClientCommand(string enemyLocalId)
    {
        if (string.IsNullOrEmpty(enemyLocalId)) throw new ArgumentNullException(nameof(enemyLocalId));
        EnemyLocalId = enemyLocalId;
    }

    public string EnemyLocalId { get; }
}
