/*
 * Serves as its own step: TriggerStep hands out the same object each time, StartStep begins the
 * wait without blocking, and Completed turns true when the wait has run out.
 */
namespace Corvel.Battle.Cascade;

/// <summary>Waits between two steps.</summary>
public sealed class DelayTrigger : ITurnStepTrigger, ITurnStep
{
    readonly float _delaySec;

    public DelayTrigger(int delaySec)
    {
        delaySec.ThrowIfNotPositive(nameof(delaySec));
        _delaySec = delaySec;
    }

    public bool Completed { get; private set; }

    public ITurnStep TriggerStep() => this;

    public void StartStep(CancellationToken cancelToken) => WaitAsync(cancelToken).Forget();

    public void FinishStep(CancellationToken cancelToken)
    {
    }

    public void Drop()
    {
    }

    async Task WaitAsync(CancellationToken cancelToken)
    {
        // Clears the result of an earlier run, since the same object can be started again.
        Completed = false;
        await AsyncUtilities.WaitForSecondsAsync(_delaySec, cancelToken);
        Completed = true;
    }
}
