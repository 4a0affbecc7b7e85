/*
 * Shows a new effect on its owner and notes the time, so that a merge soon after can be shown more
 * briefly.
 */
namespace Corvel.Battle.Ability.Animation;

public sealed class TemporaryEffectAddedAnimator : TemporaryEffectAnimator
{
    TimestampDictionary _sharedAnimationTimestamps = null!;

    /// <summary>
    /// Needed before the first order is played, besides the Init that sets stage and queues.
    /// </summary>
    public void Init(TimestampDictionary sharedTimestamps) => _sharedAnimationTimestamps = sharedTimestamps;

    protected override Task AnimateAsync(TemporaryEffectDisplayReceipt receipt, float delayMultiplier, CancellationToken cancelToken)
    {
        _sharedAnimationTimestamps.Note(KeyOf(receipt));
        if (receipt.TemporaryEffectId == TemporaryEffectId.Shield) AudioComponentBase.PlaySound("SFX_Shield");
        return ShowAsync(
            receipt, delayMultiplier, character => character.TemporaryEffectAdded(receipt), enemy => enemy.TemporaryEffectAdded(receipt), cancelToken);
    }
}
