namespace Corvel.Tutorial;

/// <summary>Waits until a wave of foes has come; the first is number 0.</summary>
public sealed class WaitForWaveIndex : WaitForTurnAnimated
{
    protected override bool IsReached() => Battle!.EnemyGrid.CurrentWaveIndex >= ToNumber(Param1);
}
