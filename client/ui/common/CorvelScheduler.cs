/*
 * Keeps waiting actions sorted by time and, once a frame, runs those the pipeline's clock has
 * reached. UpdateListener first copies the due ones to a second list, because an action may itself
 * schedule or unschedule others while it runs. Nothing runs before injection is complete, but
 * actions can be scheduled earlier and wait.
 */
namespace Corvel.Common;

/// <inheritdoc />
public sealed class CorvelScheduler : ICorvelScheduler, INotifyInjection
{
    sealed class ScheduledAction(string id, long timestamp, Action action)
    {
        public readonly string Id = id;
        public readonly long Timestamp = timestamp;
        public readonly Action Action = action;
    }

    /// <summary>The next one first.</summary>
    readonly List<ScheduledAction> _scheduledActions = [];

    /// <summary>
    /// Filled and emptied within one UpdateListener call; kept as a field to spare a new list each
    /// frame.
    /// </summary>
    readonly List<ScheduledAction> _due = [];
    [Inject] ICommandPipeline _commandPipeline = null!;
    [Inject] ILoggingService _loggingService = null!;
    bool _initialized;

    public void OnDependencyInjectionCompleted() => _initialized = true;

    public void ScheduleAction(string id, long timestamp, Action action)
    {
        if (HasActionScheduledWithId(id))
            throw new InvalidOperationException($"Tried to schedule action with id {id} that was already scheduled.");
        // Equal times keep the order of scheduling: with 100, 200 and 300 waiting, a new 200 goes
        // in before the 300.
        var place = _scheduledActions.FindIndex(other => other.Timestamp > timestamp);
        _scheduledActions.Insert(place < 0 ? _scheduledActions.Count : place, new(id, timestamp, action));
    }

    public bool HasActionScheduledWithId(string id) => _scheduledActions.Exists(action => action.Id == id);

    public void UnscheduleAction(string id) => _scheduledActions.RemoveAll(action => action.Id == id);

    public void UpdateListener()
    {
        if (!_initialized || _scheduledActions.Count == 0) return;
        var now = _commandPipeline.Time;
        foreach (var action in _scheduledActions)
        {
            if (action.Timestamp > now) break;
            _due.Add(action);
        }
        // An action that an earlier one has unscheduled in this same frame is no longer in the
        // list and is skipped.
        foreach (var action in _due)
            if (_scheduledActions.Contains(action)) Run(action);
        foreach (var action in _due) _scheduledActions.Remove(action);
        _due.Clear();
    }

    void Run(ScheduledAction action)
    {
        try
        {
            action.Action();
        }
        catch (Exception exception)
        {
            // Logged and not passed on, so that one failure does not keep the other due actions
            // from running.
            _loggingService.Error(() => $"Scheduled action failed with exception: {exception}");
        }
    }
}
