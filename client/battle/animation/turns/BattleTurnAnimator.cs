namespace Corvel.Battle.Ability.Animation;

/// <summary>Says whose turn it is.</summary>
public sealed class BattleTurnAnimator : EffectAnimator
{
    [Setting] AnimatorWithCallbacks _showTurnIntro = null!;

    /// <summary>Its words make way for those of the turn.</summary>
    [Setting] Animator _wave = null!;

    /// <summary>What the sign is told to say.</summary>
    [Setting] string _turn = "";

    protected override Task AnimateAsync(float animationSpeedMultiplier, CancellationToken cancelToken)
    {
        _wave.SetTrigger("Hide");
        return _showTurnIntro.TriggerAndExpectCallbackAsync(_turn, cancelToken);
    }
}
