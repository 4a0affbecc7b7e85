namespace Corvel.Battle.Ability.Animation;

/// <summary>Shows the team, then the empty board.</summary>
public sealed class BattleStartAnimator : EffectAnimator
{
    [Setting] AnimatorWithCallbacks _showBattleTeam = null!;

    protected override async Task AnimateAsync(float animationSpeedMultiplier, CancellationToken cancelToken)
    {
        await _showBattleTeam.ShowAsync();
        Stage.Cells.SpawnAllCells();
    }
}
