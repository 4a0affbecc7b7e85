/*
 * Puts a trigger's scope on the stack directly, without queueing, so it is open as soon as the
 * animator has been called.
 */
namespace Corvel.Battle.Ability.Animation;

/// <summary>From here on everything answers a trigger, and is played faster.</summary>
public sealed class OpenReactionScopeAnimator : EffectAnimator<TriggerId, Guid>
{
    IScopeStack _reactionScopeStack = null!;

    public void Init(IScopeStack reactionScopeStack) => _reactionScopeStack = reactionScopeStack;

    protected override Task AnimateAsync(TriggerId triggerId, Guid triggerInstance, float delayMultiplier, CancellationToken cancelToken)
    {
        // The key joins trigger and instance, so two firings of the same trigger stay apart.
        // CloseReactionScopeAnimator builds its key the same way.
        _reactionScopeStack.Push(triggerId.MergeToString(triggerInstance));
        return Task.CompletedTask;
    }
}
