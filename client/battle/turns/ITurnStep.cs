namespace Corvel.Battle.Cascade;

/// <summary>One part of a turn on the screen. Each kind exists once and is used again and again.</summary>
public interface ITurnStep
{
    /// <summary>Looked at once a frame while the step runs. It throws what has failed in the step.</summary>
    bool Completed { get; }

    /// <summary>Begins, and returns at once.</summary>
    void StartStep(CancellationToken cancelToken);

    /// <summary>Called when the step is complete, before the next one begins.</summary>
    void FinishStep(CancellationToken cancelToken);

    /// <summary>Called in place of <see cref="FinishStep"/> when the step is broken off: clears the screen for the next time.</summary>
    void Drop();
}
