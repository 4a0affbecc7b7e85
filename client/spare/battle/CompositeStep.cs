/*
 * Joins several steps into one: the trigger asks each of its triggers for a step at once and wraps
 * the results in one composite, which hands each call on to its steps in list order and is
 * completed only when all of them are.
 */
namespace Corvel.Battle.Cascade;

/// <summary>Several steps side by side.</summary>
public sealed class CompositeStep : ITurnStep
{
    readonly IReadOnlyList<ITurnStep> _steps;

    /// <summary>
    /// Null and an empty list both throw ArgumentNullException; with no steps, All would report
    /// completion at once.
    /// </summary>
    public CompositeStep(IReadOnlyList<ITurnStep> steps) => _steps = steps is { Count: > 0 } ? steps : throw new ArgumentNullException(nameof(steps));

    public bool Completed => _steps.All(step => step.Completed);

    public void StartStep(CancellationToken cancelToken)
    {
        foreach (var step in _steps) step.StartStep(cancelToken);
    }

    public void FinishStep(CancellationToken cancelToken)
    {
        foreach (var step in _steps) step.FinishStep(cancelToken);
    }

    public void Drop()
    {
        foreach (var step in _steps) step.Drop();
    }
}

/// <summary>Lets several steps run side by side.</summary>
public sealed class CompositeStepTrigger : ITurnStepTrigger
{
    readonly IReadOnlyList<ITurnStepTrigger> _triggers;

    public CompositeStepTrigger(IReadOnlyList<ITurnStepTrigger> triggers) =>
        _triggers = triggers is { Count: > 0 } ? triggers : throw new ArgumentNullException(nameof(triggers));

    public ITurnStep TriggerStep() => new CompositeStep([.. _triggers.Select(trigger => trigger.TriggerStep())]);
}
