/*
 * Plays a single animation and returns its own task, so whoever awaits this animator waits for
 * that animation.
 */
namespace Corvel.Battle.Ability.Animation;

/// <summary>The team greets.</summary>
public sealed class BattleStartAnimator : EffectAnimator
{
    [Setting] AnimatorWithCallbacks _showBattleTeam = null!;

    protected override Task AnimateAsync(float animationSpeedMultiplier, CancellationToken cancelToken) => _showBattleTeam.ShowAsync(cancelToken);
}
