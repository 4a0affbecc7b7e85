/*
 * Plays one range of the shared animation queue as a step of the turn, and is done when the range
 * has been played. The trigger carries the range and the outro choice, and sets them on the reused
 * step just before it starts.
 */
namespace Corvel.Battle.Cascade;

/// <summary>Plays a part of what the battle has put on its animation queue.</summary>
public sealed class PlayAnimationRangeStep : TurnStep
{
    [Setting] AbilityAnimationQueue _animationQueue = null!;

    /// <summary>
    /// Replaced by each Init, so it holds only what the latest trigger has passed.
    /// </summary>
    PartialQueueRange _partialQueueRange;
    bool _includeOutroDelay;

    public PlayAnimationRangeStep Init(PartialQueueRange partialQueueRange, bool includeOutroDelay)
    {
        (_partialQueueRange, _includeOutroDelay) = (partialQueueRange, includeOutroDelay);
        return this;
    }

    /// <summary>The queue has a token of its own, which ends everything that it plays.</summary>
    protected override Task PlayAsync(CancellationToken cancelToken) =>
        _partialQueueRange.Length == 0 ? Task.CompletedTask : _animationQueue.AnimateRangeAsync(_partialQueueRange, _includeOutroDelay);
}

public sealed class PlayAnimationRangeTrigger : ITurnStepTrigger
{
    readonly PlayAnimationRangeStep _animationRangePlayer;
    readonly PartialQueueRange _partialQueueRange;
    readonly bool _includeOutroDelay;

    public PlayAnimationRangeTrigger(PlayAnimationRangeStep animationRangePlayer, PartialQueueRange partialQueueRange, bool includeOutroDelay)
    {
        // A missing step fails here, where the trigger is made, and not later when the queue
        // reaches it.
        ArgumentNullException.ThrowIfNull(animationRangePlayer);
        (_animationRangePlayer, _partialQueueRange, _includeOutroDelay) = (animationRangePlayer, partialQueueRange, includeOutroDelay);
    }

    public ITurnStep TriggerStep() => _animationRangePlayer.Init(_partialQueueRange, _includeOutroDelay);
}
