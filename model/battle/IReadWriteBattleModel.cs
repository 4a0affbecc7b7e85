namespace Corvel.Model.Battle;

/// <summary>The running battle as commands drive it.</summary>
public interface IReadWriteBattleModel : IReadOnlyBattleModel
{
    IReadWriteTurnOperationOrder TurnOperationOrder { get; }

    /// <summary>Allowed once.</summary>
    void InitializeBattleTimer(IReadOnlyTimer newTimer);
}
