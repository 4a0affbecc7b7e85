namespace Corvel.Battle.TouchInput;

using System.Numerics;

/// <summary>
/// Finds out which gem each finger has touched first, and keeps telling that gem about it. Switched off, it lets go of
/// everything.
/// </summary>
public sealed class Physics2DTouchInput : Component
{
    /// <summary>How far a finger must drag to ask for a swap, in units of the screen.</summary>
    public const float SwipeThreshold = 70;

    [Inject] OrthoCameraScaler _orthoCameraScaler = null!;

    readonly Dictionary<int, IPhysics2DTouchListener> _touchToListener = [];

    /// <summary>Fingers that lay on a gem when the board was locked, as after a swap. They do nothing until they are lifted.</summary>
    HashSet<(int Finger, int Since)> _spent = [];

    int _openSince;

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

    protected override void OnEnabled() => _openSince = Time.Frame;

    protected override void OnDisabled()
    {
        _spent = [.. Input.Touches.Where(touch => IsSpent(touch) || _touchToListener.ContainsKey(touch.FingerId)).Select(touch => (touch.FingerId, touch.Since))];
        ClearPendingTouches(notifyTouchEnd: true);
    }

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
        if (!Enabled || Time.Scale == 0 || IsSpent(touch)) return;
        if (!AllowInputThroughUI && Input.IsOverInterface(touch.FingerId)) return;
        if (!_touchToListener.TryGetValue(touch.FingerId, out var listener))
        {
            // A finger that came down on the locked board may swipe from there, and explains nothing.
            var isEarly = touch.Since < _openSince;
            if (isEarly && Vector2.Distance(touch.Start, touch.Position) < SwipeThreshold) return;
            // What lay above the gem has just gone, closed by this very touch.
            if (!isEarly && touch.Phase is TouchPhase.Ended or TouchPhase.Canceled) return;
            listener = TryGetCollider2D(new(isEarly ? touch.Start : touch.Position, 0))?.Get<IPhysics2DTouchListener>();
            if (listener is null) return;
            _touchToListener.Add(touch.FingerId, listener);
            if (isEarly) listener.OnTouch(touch with { Position = touch.Start });
        }
        listener.OnTouch(touch);
    }

    bool IsSpent(Touch touch) => _spent.Contains((touch.FingerId, touch.Since));
}
