namespace Corvel.Battle.Ability.Animation;

/// <summary>Says whose turn it is.</summary>
public sealed class BattleTurnAnimator : EffectAnimator
{
    [Setting] AnimatorWithCallbacks _showTurnIntro = null!;

    protected override Task AnimateAsync(float animationSpeedMultiplier, CancellationToken cancelToken) => _showTurnIntro.ShowAsync(cancelToken);
}
