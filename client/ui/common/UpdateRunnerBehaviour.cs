namespace Corvel.Common;

/// <summary>Gives objects that are no components a part in each frame.</summary>
public sealed class UpdateRunnerBehaviour : Component
{
    readonly List<IUpdateListener> _registeredListeners = [];

    public void RegisterListener(IUpdateListener listener) => _registeredListeners.Add(listener);

    /// <summary>Not while the listeners are being called.</summary>
    public void UnregisterListener(IUpdateListener listener) => _registeredListeners.Remove(listener);

    protected override void OnUpdate()
    {
        foreach (var listener in _registeredListeners) listener.UpdateListener();
    }
}
