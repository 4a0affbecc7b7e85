namespace Corvel.Battle.HUD;

/// <summary>Counts the turns until an enemy acts.</summary>
public interface IEnemyActionTimer
{
    void AlterActionTimer(ActionTimerAlterationReceipt receipt);

    void ToggleAbilityReadyVisuals(bool isReady);

    void SetActionTimerValue(int newValue);
}
