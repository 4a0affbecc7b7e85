namespace Corvel.Battle.TouchInput;

using System.Numerics;

/// <summary>
/// Finds out which gem each finger has touched first, and keeps telling that gem about it. Switched off, it lets go of
/// everything.
/// </summary>
public sealed class Physics2DTouchInput : Component
{
    [Inject] OrthoCameraScaler _orthoCameraScaler = null!;

    readonly Dictionary<int, IPhysics2DTouchListener> _touchToListener = [];

    /// <summary>Touches reach the gems also where something of the interface lies above them.</summary>
    public bool AllowInputThroughUI { get; set; }

    public void ClearPendingTouches(bool notifyTouchEnd)
    {
        IPhysics2DTouchListener[] touched = notifyTouchEnd ? [.. _touchToListener.Values] : [];
        _touchToListener.Clear();
        foreach (var listener in touched) listener.OnTouchRemoved();
    }

    /// <summary>What lies at a point of the screen, or none.</summary>
    public BoxCollider? TryGetCollider2D(Vector3 screenPosition)
    {
        var place = _orthoCameraScaler.Camera.ScreenToWorld(screenPosition);
        return BoxCollider.At(new(place.X, place.Y));
    }

    /// <summary>Nothing can be touched before the battle lets it.</summary>
    protected override void OnWake() => Enabled = false;

    protected override void OnDisabled() => ClearPendingTouches(notifyTouchEnd: true);

    protected override void OnUpdate()
    {
        foreach (var touch in Input.Touches)
        {
            Deliver(touch);
            // A lifted finger lets go of its gem at once, also while the game is paused.
            if (touch.Phase is TouchPhase.Ended or TouchPhase.Canceled && _touchToListener.Remove(touch.FingerId, out var listener))
                listener.OnTouchRemoved();
        }
    }

    void Deliver(Touch touch)
    {
        // An earlier touch of this frame may have begun a turn, which switches the input off.
        if (!Enabled || Time.Scale == 0) return;
        if (!AllowInputThroughUI && Input.IsOverInterface(touch.FingerId)) return;
        if (!_touchToListener.TryGetValue(touch.FingerId, out var listener))
        {
            listener = TryGetCollider2D(new(touch.Position, 0))?.Get<IPhysics2DTouchListener>();
            if (listener is null) return;
            _touchToListener.Add(touch.FingerId, listener);
        }
        listener.OnTouch(touch);
    }
}
