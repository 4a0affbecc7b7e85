namespace Corvel.Model.Support;

using System.Collections;
using Newtonsoft.Json;

/// <inheritdoc />
[JsonObject]
public sealed class StepSequence<T> : IStepSequence<T> where T : class, IStep
{
    [JsonProperty]
    List<T> _steps = [];

    public StepSequence()
    {
    }

    /// <summary>Goes on behind the last step that is completed already.</summary>
    public StepSequence(IEnumerable<T> steps)
    {
        _steps = [.. steps];
        CurrentStepIndex = _steps.FindLastIndex(step => step.StepCompleted) + 1;
    }

    public int CurrentStepIndex { get; set; }

    [JsonIgnore]
    public int Count => _steps.Count;

    [JsonIgnore]
    public bool Completed => CurrentStepIndex >= _steps.Count;

    public T this[int index] => _steps[index];

    public T? GetCurrentStep() => Completed ? null : _steps[CurrentStepIndex];

    public void CompleteCurrentStep()
    {
        _steps[CurrentStepIndex].StepCompleted = true;
        CurrentStepIndex++;
    }

    public void RemoveSteps(Predicate<T> condition) => _steps.RemoveAll(condition);

    public void ResetSequence()
    {
        foreach (var step in _steps)
            step.StepCompleted = false;
        CurrentStepIndex = 0;
    }

    public IEnumerator<T> GetEnumerator() => _steps.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
