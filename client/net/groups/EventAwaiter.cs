namespace Orlend.Sdk.PlayerGroups;

/// <summary>Waits for one event. It listens from the moment of the call, so what is set off afterwards cannot be missed.</summary>
sealed class EventAwaiter<TEventArgs>
{
    readonly TaskCompletionSource<TEventArgs?> _happened = new();

    /// <summary>A cancelled wait gives the default value.</summary>
    public async Task<TEventArgs?> WaitAsync(
        Action<EventHandler<TEventArgs>> subscribe, Action<EventHandler<TEventArgs>> unsubscribe, CancellationToken cancellationToken)
    {
        subscribe(OnEvent);
        try
        {
            using var registration = cancellationToken.Register(() => _happened.TrySetResult(default));
            return await _happened.Task;
        }
        finally
        {
            unsubscribe(OnEvent);
        }
    }

    void OnEvent(object? sender, TEventArgs eventArgs) => _happened.TrySetResult(eventArgs);
}
