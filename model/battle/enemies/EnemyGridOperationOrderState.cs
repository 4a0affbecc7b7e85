namespace Corvel.Model.Battle.Enemy;

/// <summary>What the enemy board is ready for.</summary>
public enum EnemyGridOperationOrderState
{
    Created = 0,
    AbilitiesAttached = 1,

    /// <summary>The first wave has started; turns may run.</summary>
    Operational = 2,

    /// <summary>The last wave is cleared; the board no longer changes.</summary>
    Halted = 3,
}
