/*
 * Keeps what the battle recorded under an order number and plays it when AnimateEffectAsync is
 * called with that number. An order has to be enqueued before it can be played, described or
 * removed. Playing leaves it stored; RemoveOrder takes out one order and ClearOrders all of them.
 * The variants for two and three values let the one-receipt class store them as a tuple, and take
 * it apart again before they call the subclass.
 */
namespace Corvel.Battle.Ability.Animation;

/// <summary>Shows something that needs no further data, such as the start of a turn.</summary>
public abstract class EffectAnimator : BattleAnimator, IEffectAnimator
{
    /// <summary>
    /// Holds bare order numbers, as there is no data to keep; the number alone proves that the
    /// order was enqueued.
    /// </summary>
    readonly HashSet<int> _savedReceipts = [];

    /// <summary>
    /// Adding a number twice leaves one entry and raises nothing, so a single RemoveOrder takes it
    /// out.
    /// </summary>
    public void EnqueueOrder(int orderNumber) => _savedReceipts.Add(orderNumber);

    public Task AnimateEffectAsync(int orderNumber, float animationSpeedMultiplier, CancellationToken cancelToken)
    {
        // Without async the exception reaches the caller at the call itself, not through the
        // returned task.
        if (!_savedReceipts.Contains(orderNumber))
            throw new ArgumentException($"Doesn't have order with number {orderNumber}");
        return AnimateAsync(animationSpeedMultiplier, cancelToken);
    }

    public void ClearOrders() => _savedReceipts.Clear();

    public void RemoveOrder(int orderNumber)
    {
        if (!_savedReceipts.Remove(orderNumber))
            throw new ArgumentException($"Cannot remove order, order with number {orderNumber} not found");
    }

    public override string ToString() => GetType().Name;

    public string ToString(int orderNumber) => ToString();

    protected abstract Task AnimateAsync(float animationSpeedMultiplier, CancellationToken cancelToken);
}

/// <summary>Shows one kind of receipt. It keeps each under its place in the queue until the queue is reset.</summary>
public abstract class EffectAnimator<TEffectReceipt> : BattleAnimator, IEffectAnimator
{
    readonly Dictionary<int, TEffectReceipt> _savedReceipts = [];

    /// <summary>
    /// Add throws on a number already in use, so a stored receipt can't be silently replaced by
    /// another.
    /// </summary>
    public void EnqueueOrder(TEffectReceipt receipt, int orderNumber) => _savedReceipts.Add(orderNumber, receipt);

    /// <summary>
    /// The receipt is read but not removed. An unknown number throws KeyNotFoundException before
    /// any animation starts.
    /// </summary>
    public Task AnimateEffectAsync(int orderNumber, float animationSpeedMultiplier, CancellationToken cancelToken) =>
        AnimateAsync(_savedReceipts[orderNumber], animationSpeedMultiplier, cancelToken);

    public void ClearOrders() => _savedReceipts.Clear();

    public void RemoveOrder(int orderNumber)
    {
        if (!_savedReceipts.Remove(orderNumber))
            throw new ArgumentException($"Cannot remove order, order with number {orderNumber} not found");
    }

    public string ToString(int orderNumber) => ToString(_savedReceipts[orderNumber]);

    protected abstract Task AnimateAsync(TEffectReceipt receipt, float animationSpeedMultiplier, CancellationToken cancelToken);

    protected virtual string ToString(TEffectReceipt receipt) => $"{GetType().Name}, {receipt}";
}

/// <summary>Shows what two values describe together.</summary>
public abstract class EffectAnimator<T1, T2> : EffectAnimator<(T1 First, T2 Second)>
{
    protected abstract Task AnimateAsync(T1 first, T2 second, float animationSpeedMultiplier, CancellationToken cancelToken);

    protected virtual string ToString(T1 first, T2 second) => $"{GetType().Name}, {first}, {second}";

    /// <summary>
    /// Sealed, so that subclasses fill in the version with separate values. The extra argument
    /// makes this call choose that overload and not itself.
    /// </summary>
    protected sealed override Task AnimateAsync((T1 First, T2 Second) receipt, float animationSpeedMultiplier, CancellationToken cancelToken) =>
        AnimateAsync(receipt.First, receipt.Second, animationSpeedMultiplier, cancelToken);

    protected sealed override string ToString((T1 First, T2 Second) receipt) => ToString(receipt.First, receipt.Second);
}

/// <summary>Shows what three values describe together.</summary>
public abstract class EffectAnimator<T1, T2, T3> : EffectAnimator<(T1 First, T2 Second, T3 Third)>
{
    protected abstract Task AnimateAsync(T1 first, T2 second, T3 third, float animationSpeedMultiplier, CancellationToken cancelToken);

    protected virtual string ToString(T1 first, T2 second, T3 third) => $"{GetType().Name}, {first}, {second}, {third}";

    protected sealed override Task AnimateAsync((T1 First, T2 Second, T3 Third) receipt, float animationSpeedMultiplier, CancellationToken cancelToken) =>
        AnimateAsync(receipt.First, receipt.Second, receipt.Third, animationSpeedMultiplier, cancelToken);

    protected sealed override string ToString((T1 First, T2 Second, T3 Third) receipt) => ToString(receipt.First, receipt.Second, receipt.Third);
}
