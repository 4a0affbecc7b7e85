/*
 * Runs through a list of states laid end to end from a start time, without a clock of its own:
 * callers pass the current time to each question. The constructor fixes the list, the total
 * duration and the end. CurrentState and TimeLeft add up the durations in list order to find where
 * a state ends.
 */
namespace Corvel.Model;

using Newtonsoft.Json;

/// <summary>A sequence of states, each for a time of its own, and the state that holds when all have passed.</summary>
public sealed class StateTimer<T> : IStateTimer<T> where T : struct, Enum
{
    [JsonProperty]
    List<(T State, long Duration)> _states = [];

    [JsonProperty]
    long _duration;

    [JsonProperty]
    long _startTime;

    [JsonProperty]
    long _endTime;

    [JsonProperty]
    T _expiredState;

    /// <summary>
    /// Json.NET creates a saved timer through this constructor and then fills the fields marked
    /// with JsonProperty.
    /// </summary>
    public StateTimer()
    {
    }

    public StateTimer(long currentTime, T expiredState, params IEnumerable<(T State, long Duration)> states)
    {
        _states = [.. states];
        _duration = _states.Sum(state => state.Duration);
        _startTime = currentTime;
        _endTime = currentTime + _duration;
        _expiredState = expiredState;
    }

    [JsonIgnore]
    public long StartTime => _startTime;

    [JsonIgnore]
    public long Duration => _duration;

    [JsonIgnore]
    public long EndTime => _startTime + _duration;

    public T CurrentState(long currentTime)
    {
        currentTime.ThrowIfNegative(nameof(currentTime));
        var end = _startTime;
        foreach (var (state, duration) in _states)
        {
            end += duration;
            // A state's end belongs to the next one. With start 100, A for 10 and B for 20, time
            // 105 gives A, 110 gives B and 130 gives the expired state.
            if (currentTime < end) return state;
        }
        return _expiredState;
    }

    public long TimeLeft(long currentTime)
    {
        currentTime.ThrowIfNegative(nameof(currentTime));
        return _endTime - currentTime;
    }

    public long TimeLeft(long currentTime, T targetState)
    {
        currentTime.ThrowIfNegative(nameof(currentTime));
        var end = _startTime;
        foreach (var (state, duration) in _states)
        {
            end += duration;
            // Counts to the end of the target, including the states before it: with start 100, A
            // for 10 and B for 20, B at time 105 has 130 - 105 = 25 left. The result is negative
            // once that end has passed.
            if (EqualityComparer<T>.Default.Equals(state, targetState)) return end - currentTime;
        }
        return _endTime - currentTime;
    }

    public bool TimeExpired(long currentTime) => TimeLeft(currentTime) <= 0;
}
