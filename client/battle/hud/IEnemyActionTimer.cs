namespace Corvel.Battle.HUD;

using Corvel.Model.Battle.Entity;

/// <summary>Counts the turns until an enemy acts.</summary>
public interface IEnemyActionTimer
{
    void AlterActionTimer(ActionTimerAlterationReceipt receipt);

    void ToggleAbilityReadyVisuals(bool isReady);

    void SetActionTimerValue(int newValue);
}
