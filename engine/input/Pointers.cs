namespace Corvel.Engine;

using System.Numerics;

/// <summary>
/// Gathers what window or test report and hands it out at the start of the next frame: as touches and keys to those who ask,
/// and as events to the interface under the finger.
/// </summary>
public sealed class Pointers : ITouchInput
{
    /// <summary>Most double clicks are quicker, in seconds.</summary>
    public const double DoubleClick = .5;

    enum Kind { Down, Move, Up, Cancel, Wheel }

    readonly record struct Report(Kind Kind, int Finger, Vector2 Position, float Wheel = 0);

    readonly List<Report> reports = [];
    readonly List<KeyPress> waitingPresses = [];
    readonly List<Key> waitingReleases = [];
    readonly List<string> waitingTexts = [];
    readonly List<Touch> touches = [];
    readonly Dictionary<int, PointerEvent> events = [];
    readonly List<Graphic> hits = [];
    readonly Dictionary<int, SceneObject?> entered = [];
    (Vector2 Place, double Time) lastClick;
    bool letsSecondClickPass;

    public static Pointers Current
    {
        get
        {
            var world = World.Current;
            if (world.Touches is Pointers pointers) return pointers;
            world.Touches = pointers = new();
            return pointers;
        }
    }

    /// <summary>Raised when Escape, or the back button of the device, is not taken by a field.</summary>
    public event Action? Back;

    /// <summary>Raised when a field wants the keyboard, or gives it back.</summary>
    public event Action<InputField?>? FocusChanged;

    /// <summary>What is pressed before this moment of <see cref="Time.UnscaledNow"/> is not clicked: it came up under a finger that meant something else.</summary>
    public double NoClicksBefore { get; set; }

    internal IReadOnlyList<Touch> Touches => touches;

    internal Vector2 Hover { get; private set; }

    internal float Wheel { get; private set; }

    internal List<KeyPress> Presses { get; } = [];

    internal List<Key> Releases { get; } = [];

    internal InputField? Focus { get; private set; }

    internal float DragThreshold { get; set; } = 20;

    /// <summary>
    /// Something else lies under the finger now. If the last click turns out to be a double one, its second half means what was there,
    /// and clicks nothing. A press in any other place counts at once.
    /// </summary>
    public void LetSecondClickPass() => letsSecondClickPass = true;

    // --- Reports ---

    public void Press(Vector2 position, int finger = 0) => reports.Add(new(Kind.Down, finger, position));

    public void Move(Vector2 position, int finger = 0) => reports.Add(new(Kind.Move, finger, position));

    public void Release(Vector2 position, int finger = 0) => reports.Add(new(Kind.Up, finger, position));

    /// <summary>The system took the touch away: it clicks nothing.</summary>
    public void Cancel(int finger = 0) => reports.Add(new(Kind.Cancel, finger, default));

    /// <summary>Something answers again: fingers that came down on it meanwhile, and are still there, press it now.</summary>
    public void PressAnew()
    {
        foreach (var touch in touches)
            if (events.GetValueOrDefault(touch.FingerId) is { Pressed: null, IsDragging: false })
                Begin(new(Kind.Down, touch.FingerId, touch.Position));
    }

    public void Turn(Vector2 position, float wheel) => reports.Add(new(Kind.Wheel, 0, position, wheel));

    public void KeyDown(KeyPress press) => waitingPresses.Add(press);

    public void KeyUp(Key key) => waitingReleases.Add(key);

    public void Type(string text) => waitingTexts.Add(text);

    // --- The start of a frame ---

    public void Deliver(World world)
    {
        DeliverKeys();
        AgeTouches();
        Wheel = 0;
        var done = 0;
        // A finger that came and went between two frames is seen for one frame at least.
        for (; done < reports.Count; done++)
            if (!Take(reports[done])) break;
        reports.RemoveRange(0, done);
    }

    void DeliverKeys()
    {
        Presses.Clear();
        Releases.Clear();
        Releases.AddRange(waitingReleases);
        waitingReleases.Clear();
        Presses.AddRange(waitingPresses);
        waitingPresses.Clear();
        if (Focus is { IsActiveAndEnabled: false }) SetFocus(null);
        foreach (var press in Presses)
        {
            if (Focus?.Take(press) == true) continue;
            if (press.Key == Key.Back) Back?.Invoke();
        }
        foreach (var text in waitingTexts) Focus?.Type(text);
        waitingTexts.Clear();
    }

    void AgeTouches()
    {
        for (var i = touches.Count - 1; i >= 0; i--)
            if (touches[i].Phase is TouchPhase.Ended or TouchPhase.Canceled) touches.RemoveAt(i);
            else touches[i] = touches[i] with { Phase = TouchPhase.Stationary, Delta = default };
    }

    bool Take(Report report)
    {
        var index = touches.FindIndex(touch => touch.FingerId == report.Finger);
        // A touch that has just ended is seen for a frame before the same finger does something else.
        if (index >= 0 && touches[index].Phase is TouchPhase.Ended or TouchPhase.Canceled) return false;
        switch (report.Kind)
        {
            case Kind.Down:
                if (index >= 0) return true;
                touches.Add(new(report.Finger, TouchPhase.Began, report.Position, default) { Start = report.Position, Since = Time.Frame, ClicksNothing = IsMeantForOthers(report.Position) });
                Hover = report.Position;
                Begin(report);
                return true;
            case Kind.Move:
                if (report.Finger == 0) Hover = report.Position;
                if (index < 0)
                {
                    if (report.Finger == 0) HoverOver(report.Position);
                    return true;
                }
                if (touches[index].Phase == TouchPhase.Began) return false;
                touches[index] = touches[index] with { Phase = TouchPhase.Moved, Position = report.Position, Delta = touches[index].Delta + report.Position - touches[index].Position };
                Continue(events[report.Finger], report.Position);
                return true;
            case Kind.Up or Kind.Cancel:
                if (index < 0) return true;
                if (touches[index].Phase == TouchPhase.Began) return false;
                var position = report.Kind == Kind.Up ? report.Position : touches[index].Position;
                touches[index] = touches[index] with { Phase = report.Kind == Kind.Up ? TouchPhase.Ended : TouchPhase.Canceled, Position = position };
                End(events[report.Finger], position, report.Kind == Kind.Up);
                events.Remove(report.Finger);
                return true;
            default:
                Wheel += report.Wheel;
                var turned = new PointerEvent { Position = report.Position, Wheel = report.Wheel, Over = TopAt(report.Position)?.Owner };
                Tell<IWheel>(Find<IWheel>(turned.Over), turned, static (handler, touch) => handler.OnWheel(touch));
                return true;
        }
    }

    // --- A touch on the interface ---

    void Begin(Report report)
    {
        var top = TopAt(report.Position);
        var touch = new PointerEvent { FingerId = report.Finger, Position = report.Position, PressPosition = report.Position, Over = top?.Owner, ClicksNothing = IsMeantForOthers(report.Position) };
        events[report.Finger] = touch;
        if (Focus is not null && Find<InputField>(touch.Over) != Focus.Owner) SetFocus(null);
        for (var place = touch.Over; place is not null; place = place.Parent)
            Tell<IPointerBegin>(place, touch, static (handler, touch) => handler.OnPointerBegin(touch));
        touch.Pressed = Find<IPointerDown>(touch.Over) ?? Find<IPointerClick>(touch.Over);
        touch.Dragged = Find<IDrag>(touch.Over);
        Enter(touch, touch.Over);
        Tell<IPointerDown>(touch.Pressed, touch, static (handler, touch) => handler.OnPointerDown(touch));
    }

    bool IsMeantForOthers(Vector2 press) => Time.UnscaledNow < NoClicksBefore
        || letsSecondClickPass && Time.UnscaledNow < lastClick.Time + DoubleClick && Vector2.Distance(press, lastClick.Place) < DragThreshold;

    void Continue(PointerEvent touch, Vector2 position)
    {
        touch.Delta = position - touch.Position;
        touch.Position = position;
        Enter(touch, TopAt(position)?.Owner);
        if (!touch.IsDragging && touch.Dragged is not null && Vector2.Distance(position, touch.PressPosition) >= DragThreshold)
        {
            touch.IsDragging = true;
            touch.Dragged = FindFollower(touch.Dragged, position - touch.PressPosition);
            // What was pressed lets go, unless it is the one that is dragged.
            if (touch.Pressed is not null && touch.Pressed != touch.Dragged)
            {
                Tell<IPointerUp>(touch.Pressed, touch, static (handler, touch) => handler.OnPointerUp(touch));
                touch.Pressed = null;
            }
            Tell<IBeginDrag>(touch.Dragged, touch, static (handler, touch) => handler.OnBeginDrag(touch));
        }
        if (touch.IsDragging) Tell<IDrag>(touch.Dragged, touch, static (handler, touch) => handler.OnDrag(touch));
    }

    void End(PointerEvent touch, Vector2 position, bool lifted)
    {
        touch.Delta = position - touch.Position;
        touch.Position = position;
        touch.Over = TopAt(position)?.Owner;
        var pressed = touch.Pressed;
        Tell<IPointerUp>(pressed, touch, static (handler, touch) => handler.OnPointerUp(touch));
        if (lifted && !touch.IsDragging && !touch.ClicksNothing && pressed is not null && Find<IPointerClick>(touch.Over) is { } clicked && (clicked == pressed || clicked == Find<IPointerClick>(pressed)))
        {
            (lastClick, letsSecondClickPass) = ((position, Time.UnscaledNow), false);
            Tell<IPointerClick>(clicked, touch, static (handler, touch) => handler.OnPointerClick(touch));
        }
        if (touch.IsDragging)
        {
            if (lifted) Tell<IDrop>(Find<IDrop>(touch.Over), touch, static (handler, touch) => handler.OnDrop(touch));
            Tell<IEndDrag>(touch.Dragged, touch, static (handler, touch) => handler.OnEndDrag(touch));
        }
        if (touch.FingerId != 0) Enter(touch, null);
    }

    void HoverOver(Vector2 position) => Enter(new PointerEvent { Position = position }, TopAt(position)?.Owner);

    void Enter(PointerEvent touch, SceneObject? next)
    {
        touch.Over = next;
        next = Find<IPointerEnter>(next) ?? Find<IPointerExit>(next);
        var before = entered.GetValueOrDefault(touch.FingerId);
        if (next == before) return;
        Tell<IPointerExit>(before, touch, static (handler, touch) => handler.OnPointerExit(touch));
        entered[touch.FingerId] = next;
        Tell<IPointerEnter>(next, touch, static (handler, touch) => handler.OnPointerEnter(touch));
    }

    internal bool IsOverInterface(int finger) => events.TryGetValue(finger, out var touch) ? touch.Over is not null : finger == 0 && TopAt(Hover) is not null;

    internal void SetFocus(InputField? next)
    {
        if (Focus == next) return;
        var before = Focus;
        Focus = next;
        before?.LoseFocus();
        next?.GainFocus();
        FocusChanged?.Invoke(next);
    }

    // --- Who is touched ---

    Graphic? TopAt(Vector2 point)
    {
        hits.Clear();
        CollectHits(point, hits);
        return hits.Count > 0 ? hits[0] : null;
    }

    internal static void CollectHits(Vector2 point, List<Graphic> found)
    {
        var stage = Stage.Current;
        stage.Settle();
        for (var i = stage.Drawables.Count - 1; i >= 0; i--)
        {
            if (stage.Drawables[i] is not Canvas canvas) continue;
            var first = found.Count;
            canvas.CollectHits(point, found);
            found.Reverse(first, found.Count - first);
        }
    }

    static SceneObject? Find<T>(SceneObject? place) where T : class
    {
        for (; place is not null; place = place.Parent)
            if (place.Get<T>() is not null) return place;
        return null;
    }

    /// <summary>The nearest that moves the way the finger sets out; where none does, the nearest of all.</summary>
    static SceneObject FindFollower(SceneObject nearest, Vector2 way)
    {
        for (var place = nearest; place is not null; place = Find<IDrag>(place.Parent))
            foreach (var handler in place.GetAll<IDrag>())
                if (handler is not Component { IsActiveAndEnabled: false } && handler.Follows(way)) return place;
        return nearest;
    }

    static void Tell<T>(SceneObject? place, PointerEvent touch, Action<T, PointerEvent> tell) where T : class
    {
        if (place is not { IsAlive: true }) return;
        foreach (var handler in place.GetAll<T>())
        {
            if (handler is Component { IsActiveAndEnabled: false }) continue;
            try
            {
                tell(handler, touch);
            }
            catch (Exception error)
            {
                Log.Error($"{handler.GetType().Name} on \"{place.Path}\" failed at a touch", error);
            }
        }
    }
}
