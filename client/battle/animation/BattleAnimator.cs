namespace Corvel.Battle.Ability.Animation;

/// <summary>
/// What all animators of a battle share: the stage, and a queue for each entity on it. What happens to one entity is seen in
/// the order in which it happened, while different entities move side by side.
/// </summary>
public abstract class BattleAnimator : Component
{
    protected internal BattleStage Stage { get; private set; } = null!;

    protected internal ITaskQueueCollection EntityQueues { get; private set; } = null!;

    public void Init(BattleStage stage, ITaskQueueCollection entityAnimationQueue)
    {
        ArgumentNullException.ThrowIfNull(stage);
        ArgumentNullException.ThrowIfNull(entityAnimationQueue);
        (Stage, EntityQueues) = (stage, entityAnimationQueue);
    }

    /// <summary>Forgets what was broken off: it may never report its end, and must not hold up what follows.</summary>
    public virtual void Drop()
    {
    }

    /// <summary>Lets the entity do this after all it has to do already, and goes on at once.</summary>
    protected Task Queue(string entityId, Func<Task> animation, CancellationToken cancelToken)
    {
        EntityQueues.StartOrEnqueueTask(entityId, animation, cancelToken);
        return Task.CompletedTask;
    }
}
