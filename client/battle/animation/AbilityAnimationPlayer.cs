namespace Corvel.Battle.Ability.Animation;

using System.Globalization;
using System.Text;

/// <summary>
/// Keeps everything visible in the order in which the battle reported it, and plays it range by range: each range once, each
/// entry when the one before has begun, and faster where abilities answer other abilities.
/// </summary>
public sealed class AbilityAnimationPlayer(float reactiveScopeDelayMultiplier)
{
    const int NotPlayingIndex = -1;

    readonly List<IEffectAnimator> _animationOrderQueue = [];
    readonly SingleActiveScopeStackDictionary _reactionScopeStacks = new();
    int _lastPlayedIndex = NotPlayingIndex;
    int _lastRequestedIndex = NotPlayingIndex;
    int _resetCount;

    public int EnqueuedCount => _animationOrderQueue.Count;

    public int RemainingCount => EnqueuedCount - _lastPlayedIndex - 1;

    public bool AllAnimationsPlayed => EnqueuedCount == _lastPlayedIndex + 1;

    /// <summary>The reactions that are open in the range that is being played.</summary>
    public IScopeStack ScopeStack => _reactionScopeStacks;

    /// <returns>The entry's place in the queue.</returns>
    public int Enqueue(IEffectAnimator effectAnimator)
    {
        _animationOrderQueue.Add(effectAnimator);
        return EnqueuedCount - 1;
    }

    public void RemoveLast()
    {
        if (EnqueuedCount == 0)
            throw new InvalidOperationException("Cannot remove last, animation queue is already empty");
        _animationOrderQueue[^1].RemoveOrder(EnqueuedCount - 1);
        _animationOrderQueue.RemoveAt(EnqueuedCount - 1);
    }

    /// <summary>Ends when the last entry of the range has begun. A failed entry is logged and left out: the battle goes on.</summary>
    public async Task PlayRangeAsync(PartialQueueRange animationRange, CancellationToken cancelToken)
    {
        cancelToken.ThrowIfCancellationRequested();
        var (start, end) = (animationRange.QueueSizeBeforeStart, animationRange.QueueSizeAfterEnd);
        _animationOrderQueue.ThrowIfOutOfBounds(start);
        _animationOrderQueue.ThrowIfOutOfBounds(end - 1);
        if (start != _lastRequestedIndex + 1)
            throw new InvalidOperationException(
                $"Ability queue and frame receipts are desynchronized. Next frame expected is  {_lastRequestedIndex + 1}  but the requested frame is {start}");

        var key = animationRange.ToString();
        var openScopes = new ScopeStack();
        _reactionScopeStacks.AddScopeStack(key, openScopes);
        _lastRequestedIndex = end - 1;
        for (var i = start; i < end; i++)
        {
            _reactionScopeStacks.SetActiveScopeStack(key);
            await PlayAsync(i, openScopes.Count > 0 ? reactiveScopeDelayMultiplier : 1, cancelToken);
            // Whoever ended it may have begun a new queue already.
            cancelToken.ThrowIfCancellationRequested();
            _lastPlayedIndex = Math.Max(_lastPlayedIndex, i);
        }
        _reactionScopeStacks.RemoveScopeStack(key);
    }

    /// <summary>Begins a new queue.</summary>
    /// <exception cref="InvalidOperationException">Something has not been shown yet.</exception>
    public void Reset()
    {
        if (!AllAnimationsPlayed)
            throw new InvalidOperationException(
                $"Not all the frames have been animated. Last animated frame is {_lastPlayedIndex} but the queue size is {EnqueuedCount}");
        _reactionScopeStacks.ThrowIfContainsAnyScopeStacks();
        Drop();
    }

    /// <summary>Begins a new queue, whatever has become of the old one.</summary>
    public void Drop()
    {
        _reactionScopeStacks.Clear();
        foreach (var animator in _animationOrderQueue) animator.ClearOrders();
        _animationOrderQueue.Clear();
        _lastPlayedIndex = _lastRequestedIndex = NotPlayingIndex;
        _resetCount++;
    }

    public string GetFullLog(string prefix)
    {
        var log = new StringBuilder(string.Create(
            CultureInfo.InvariantCulture,
            $"{prefix}. Time {Time.Now:0.###}, frame {Time.Frame}, reset count {_resetCount}, size {EnqueuedCount}. Entries:"));
        for (var i = 0; i < EnqueuedCount; i++) log.Append($"\n{i}. {_animationOrderQueue[i].ToString(i)}");
        return log.ToString();
    }

    async Task PlayAsync(int index, float delayMultiplier, CancellationToken cancelToken)
    {
        var animator = _animationOrderQueue[index];
        try
        {
            await animator.AnimateEffectAsync(index, delayMultiplier, cancelToken);
        }
        catch (Exception exception) when (!cancelToken.IsCancellationRequested)
        {
            Log.Error($"Bad execution of {animator.GetType().Name} with index {index}.\n {GetFullLog("Full animation log")}", exception);
        }
    }
}
