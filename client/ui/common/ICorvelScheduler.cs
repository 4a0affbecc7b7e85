namespace Corvel.Common;

/// <summary>Runs actions once when the clock of the game service reaches their time.</summary>
public interface ICorvelScheduler : IUpdateListener
{
    /// <param name="id">Free again when the action has run and its frame is over.</param>
    /// <param name="timestamp">In Unix milliseconds; what is past runs in the next frame.</param>
    void ScheduleAction(string id, long timestamp, Action action);

    /// <summary>Does nothing when no such action waits.</summary>
    void UnscheduleAction(string id);
}
