namespace Corvel.Engine;

using System.Numerics;

/// <summary>
/// Moves a content that is larger than its window: with the finger, with the wheel, or on its own after a push. At the ends it
/// gives a little and comes back.
/// </summary>
public sealed class ScrollView : Widget, IPointerDown, IBeginDrag, IDrag, IEndDrag, IWheel
{
    /// <summary>Seconds in which the content comes back from behind an end.</summary>
    const float ReturnTime = .1f;

    /// <summary>What is left of the speed after a second.</summary>
    const float Glide = .135f;

    /// <summary>While it moves, it looks once in so many frames for what comes next.</summary>
    const int Glance = 10;

    /// <summary>Way for one turn of the wheel.</summary>
    const float WheelStep = 120;

    bool dragging;
    Vector2 lastPlace, aim;
    bool aiming;

    /// <summary>What moves. Its anchors are at the top left of the window.</summary>
    public Rectangle? Content { get; set; }

    /// <summary>Through which it is seen; none: the own rectangle.</summary>
    public Rectangle? Window { get; set; }

    public bool Horizontal { get; set; }

    public bool Vertical { get; set; } = true;

    public ScrollBar? Bar { get; set; }

    /// <summary>Units for each second.</summary>
    [NotCopied]
    public Vector2 Velocity { get; set; }

    /// <summary>Raised with <see cref="NormalizedPosition"/> whenever the content has moved.</summary>
    public event Action<Vector2>? Changed;

    /// <summary>0,0 is the lower left end, 1,1 the upper right.</summary>
    [NotCopied]
    public Vector2 NormalizedPosition
    {
        get
        {
            var (room, place) = (Room, Place);
            return new(room.X <= 0 ? 0 : -place.X / room.X, room.Y <= 0 ? 1 : 1 - place.Y / room.Y);
        }
        set
        {
            StopMovement();
            var room = Room;
            Place = new(Horizontal ? -value.X * Math.Max(0, room.X) : Place.X, (1 - value.Y) * Math.Max(0, room.Y));
        }
    }

    public Rectangle View => Window ?? Owner.GetOrAdd<Rectangle>();

    public void StopMovement() => (Velocity, aiming) = (default, false);

    /// <summary>Brings an object into the middle of the window, as far as the ends allow.</summary>
    public void AlignToObject(Rectangle target, bool animate)
    {
        if (Content is null) return;
        StopMovement();
        var center = Vector2.Transform(target.Rect.Center, target.Owner.WorldMatrix * Content.Owner.WorldToLocal);
        var fromCorner = new Vector2(center.X - Content.Rect.X, Content.Rect.YMax - center.Y);
        var wanted = Clamp(new(View.Width / 2 - fromCorner.X, fromCorner.Y - View.Height / 2));
        if (!Horizontal) wanted.X = Place.X;
        if (!Vertical) wanted.Y = Place.Y;
        if (animate) (aim, aiming) = (wanted, true);
        else Place = wanted;
    }

    void IPointerDown.OnPointerDown(PointerEvent touch) => StopMovement();

    bool IDrag.Follows(Vector2 way) => Content is not null && (MathF.Abs(way.X) > MathF.Abs(way.Y) ? Horizontal : Vertical);

    void IBeginDrag.OnBeginDrag(PointerEvent touch)
    {
        StopMovement();
        dragging = CanAnswer && Content is not null;
    }

    void IDrag.OnDrag(PointerEvent touch)
    {
        if (!dragging) return;
        var way = new Vector2(Horizontal ? touch.Delta.X : 0, Vertical ? touch.Delta.Y : 0) / Scale;
        // Behind an end the content follows more and more unwillingly.
        var beyond = Place - Clamp(Place);
        way.X *= Resistance(beyond.X, View.Width);
        way.Y *= Resistance(beyond.Y, View.Height);
        Place += way;
    }

    void IEndDrag.OnEndDrag(PointerEvent touch) => dragging = false;

    void IWheel.OnWheel(PointerEvent touch)
    {
        if (!CanAnswer || Content is null) return;
        var way = -touch.Wheel * WheelStep;
        var from = aiming ? aim : Place;
        (aim, aiming) = (Clamp(from + (Vertical ? new Vector2(0, way) : new(-way, 0))), true);
    }

    protected override void OnWake()
    {
        if (Bar is not null) Bar.Changed += value => NormalizedPosition = NormalizedPosition with { Y = value };
    }

    protected override void OnLateUpdate()
    {
        if (Content is null) return;
        var delta = Time.UnscaledDelta;
        if (delta <= 0) return;
        if (dragging) Velocity = Vector2.Lerp(Velocity, (Place - lastPlace) / delta, Math.Min(1, delta * 10));
        else if (aiming) Approach(delta);
        else Coast(delta);
        if (Place != lastPlace)
        {
            lastPlace = Place;
            Changed?.Invoke(NormalizedPosition);
            if (Time.Frame % Glance == 0) Stage.Current.LookAhead(Content.Owner);
        }
        ShowBar();
    }

    protected override void OnDisabled() => (dragging, aiming, Velocity) = (false, false, default);

    void Approach(float delta)
    {
        var next = Vector2.Lerp(Place, aim, 1 - MathF.Exp(-14 * delta));
        if (Vector2.DistanceSquared(next, aim) < .25f) (next, aiming) = (aim, false);
        Place = next;
    }

    void Coast(float delta)
    {
        var place = Place;
        var end = Clamp(place);
        if (Vector2.DistanceSquared(place, end) > .25f)
        {
            Velocity = default;
            Place = Vector2.Lerp(place, end, 1 - MathF.Exp(-delta / ReturnTime));
            return;
        }
        if (place != end) Place = end;
        if (Velocity == default) return;
        Velocity *= MathF.Pow(Glide, delta);
        if (Velocity.LengthSquared() < 25) Velocity = default;
        Place += Velocity * delta;
    }

    void ShowBar()
    {
        if (Bar is null) return;
        Bar.Size = Content!.Height <= 0 ? 1 : View.Height / Content.Height;
        if (!aiming && !dragging && Velocity == default && Bar.Value == Math.Clamp(NormalizedPosition.Y, 0, 1)) return;
        Bar.ShowValue(NormalizedPosition.Y);
    }

    static float Resistance(float beyond, float window) => beyond == 0 || window <= 0 ? 1 : MathF.Max(0, .55f - MathF.Abs(beyond) / window);

    float Scale => (Owner.InParents<Canvas>()?.ScaleFactor ?? 1) * Owner.LocalScale.X;

    Vector2 Room => Content is null ? default : Content.Size - View.Size;

    /// <summary>How far the content's upper left corner stands from the window's: x to the right, y upwards.</summary>
    Vector2 Place
    {
        get => Content is null ? default : Corner(Content) - Corner(View);
        set
        {
            if (Content is null) return;
            var way = value - Place;
            if (way != default) Content.AnchoredPosition += way;
        }
    }

    Vector2 Corner(Rectangle rectangle)
    {
        var corner = new Vector2(rectangle.Rect.X, rectangle.Rect.YMax);
        return rectangle == Content ? Vector2.Transform(corner, Matrix4x4.CreateScale(Content.Owner.LocalScale)) + new Vector2(Content.Owner.LocalPosition.X, Content.Owner.LocalPosition.Y) : corner;
    }

    /// <summary>The nearest place between the ends. Across the way that it scrolls, the content stays where the template has it.</summary>
    Vector2 Clamp(Vector2 place)
    {
        var room = Room;
        return new(
            Horizontal ? Math.Clamp(place.X, -Math.Max(0, room.X), 0) : place.X,
            Vertical ? Math.Clamp(place.Y, 0, Math.Max(0, room.Y)) : place.Y);
    }
}
