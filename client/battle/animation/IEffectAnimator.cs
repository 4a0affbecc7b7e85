namespace Corvel.Battle.Ability.Animation;

/// <summary>Shows what the battle recorded for it, when the player of the queue comes to it.</summary>
public interface IEffectAnimator
{
    /// <summary>Ends when the next entry may begin; work on the entities' own queues goes on beside it.</summary>
    /// <param name="animationSpeedMultiplier">Shortens the pauses: 1, or less for what answers another effect.</param>
    Task AnimateEffectAsync(int orderNumber, float animationSpeedMultiplier, CancellationToken cancelToken);

    void ClearOrders();

    void RemoveOrder(int orderNumber);

    /// <summary>The order's line in the log of the whole queue.</summary>
    string ToString(int orderNumber);
}
