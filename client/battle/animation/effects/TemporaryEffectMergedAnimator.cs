/*
 * Shows a merged effect, leaving out the visual effects when the same effect on the same owner was
 * noted within the threshold.
 */
namespace Corvel.Battle.Ability.Animation;

/// <summary>Shows that an effect grows. When it has just come or grown, only its number changes.</summary>
public sealed class TemporaryEffectMergedAnimator : TemporaryEffectAnimator
{
    [Setting] float _playRepeatAnimationThresholdSec = 0.75f;
    TimestampDictionary _sharedAnimationTimestamps = null!;

    public void Init(TimestampDictionary sharedTimestamps) => _sharedAnimationTimestamps = sharedTimestamps;

    protected override Task AnimateAsync(TemporaryEffectDisplayReceipt receipt, float delayMultiplier, CancellationToken cancelToken)
    {
        // Decided when the order is played, not when the queue reaches it. Each call also renews
        // the time: merges at 0, 0.5 and 1 s skip the second and third, as each gap is below 0.75
        // s.
        var skipVfx = _sharedAnimationTimestamps.IsRepeated(KeyOf(receipt), _playRepeatAnimationThresholdSec);
        return ShowAsync(
            receipt, delayMultiplier, character => character.TemporaryEffectMerged(receipt, skipVfx),
            enemy => enemy.TemporaryEffectMerged(receipt, skipVfx), cancelToken);
    }
}
