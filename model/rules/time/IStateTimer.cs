namespace Corvel.Model;

/// <summary>States that follow each other in time.</summary>
public interface IStateTimer<T> : IReadOnlyTimer
{
    T CurrentState(long currentTime);

    /// <summary>The time until the state ends for the first time; for a state without a time, until the last one ends.</summary>
    long TimeLeft(long currentTime, T targetState);
}
