namespace Corvel.Battle;

/// <summary>The player picks this enemy as the target of an ability.</summary>
public sealed class ManuallySelectEnemyClientCommand : IClientCommand
{
    public ManuallySelectEnemyClientCommand(string enemyLocalId)
    {
        if (string.IsNullOrEmpty(enemyLocalId)) throw new ArgumentNullException(nameof(enemyLocalId));
        EnemyLocalId = enemyLocalId;
    }

    public string EnemyLocalId { get; }
}
