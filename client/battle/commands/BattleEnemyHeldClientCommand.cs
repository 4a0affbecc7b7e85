namespace Corvel.Battle;

/// <summary>The player holds a finger on an enemy.</summary>
public sealed class BattleEnemyHeldClientCommand : IClientCommand
{
    public BattleEnemyHeldClientCommand(string enemyLocalId)
    {
        if (string.IsNullOrEmpty(enemyLocalId)) throw new ArgumentNullException(nameof(enemyLocalId));
        EnemyLocalId = enemyLocalId;
    }

    public string EnemyLocalId { get; }
}
