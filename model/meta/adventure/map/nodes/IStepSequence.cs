namespace Corvel.Model.Support;

/// <summary>One thing to be done. What the parameters mean is up to its kind.</summary>
public interface IStep
{
    string StepId { get; }

    string Param1 { get; }

    string Param2 { get; }

    string Param3 { get; }

    string Param4 { get; }

    bool StepCompleted { get; set; }
}

/// <summary>Steps that are completed one after the other.</summary>
public interface IStepSequence<T> : IReadOnlyList<T> where T : IStep
{
    bool Completed { get; }

    /// <summary>The number of steps when all are completed.</summary>
    int CurrentStepIndex { get; }

    /// <summary>Null when all are completed.</summary>
    T? GetCurrentStep();

    void CompleteCurrentStep();

    /// <summary>Takes steps out of a sequence that has not begun.</summary>
    void RemoveSteps(Predicate<T> condition);

    void ResetSequence();
}
