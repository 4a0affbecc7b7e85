namespace Corvel.UI.Events;

/// <summary>Tells screens that an event has begun, started over or ended.</summary>
public sealed class EventChangeNotifier
{
    Action? _onEventsChange;

    public void Subscribe(Action callback) => _onEventsChange += callback;

    public void Unsubscribe(Action callback) => _onEventsChange -= callback;

    public void NotifyOfEventChange() => _onEventsChange?.Invoke();
}
