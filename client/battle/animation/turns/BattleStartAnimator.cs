namespace Corvel.Battle.Ability.Animation;

/// <summary>Shows the team, then the empty board.</summary>
public sealed class BattleStartAnimator : EffectAnimator
{
    [Setting] AnimatorWithCallbacks _showBattleTeam = null!;

    protected override async Task AnimateAsync(float animationSpeedMultiplier, CancellationToken cancelToken)
    {
        await _showBattleTeam.ShowAsync(cancelToken);
        // Whoever flees before the battle has begun leaves no board to fill.
        if (cancelToken.IsCancellationRequested) return;
        Stage.Cells.SpawnAllCells();
    }
}
