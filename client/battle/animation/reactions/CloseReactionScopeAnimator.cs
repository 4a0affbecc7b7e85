/*
 * Takes a trigger's scope off the stack directly, without queueing, so it closes when the animator
 * is called and not when queued steps finish.
 */
namespace Corvel.Battle.Ability.Animation;

/// <summary>The answers to a trigger are over.</summary>
public sealed class CloseReactionScopeAnimator : EffectAnimator<TriggerId, Guid>
{
    IScopeStack _reactionScopeStack = null!;

    /// <summary>
    /// Must be called before the first animation, as the stack is null until then.
    /// </summary>
    public void Init(IScopeStack reactionScopeStack) => _reactionScopeStack = reactionScopeStack;

    protected override Task AnimateAsync(TriggerId triggerId, Guid triggerInstance, float delayMultiplier, CancellationToken cancelToken)
    {
        _reactionScopeStack.Pop(triggerId.MergeToString(triggerInstance));
        return Task.CompletedTask;
    }
}
