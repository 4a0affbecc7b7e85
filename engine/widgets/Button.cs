namespace Corvel.Engine;

using System.Numerics;

/// <summary>Sinks into its lip under the finger and reports the click when the finger leaves it there.</summary>
public sealed class Button : Widget, IPointerDown, IPointerUp, IPointerClick, IPointerExit, IPointerEnter
{
    /// <summary>Seconds until the face has sunk.</summary>
    const float SinkTime = .06f;

    /// <summary>Buttons without a lip shrink this much instead.</summary>
    const float Shrink = .04f;

    /// <summary>Of what stands on a button that is off.</summary>
    const float OffAlpha = .45f;

    bool held;
    Image? image;
    Sprite? onSprite;
    float onLip;

    /// <summary>Called in their order.</summary>
    public List<Action> Clicked { get; } = [];

    /// <summary>Calls that the template stores; made after the others.</summary>
    public List<StoredCall> Calls { get; set; } = [];

    /// <summary>The picture that shows instead while the button is off.</summary>
    public Sprite? OffSprite { get; set; }

    /// <summary>Looks as if it were off, and answers all the same: whoever touches it is told why.</summary>
    public bool LooksOff { get; set; }

    /// <summary>0 at rest, 1 when the face lies on the ground.</summary>
    internal float Sink { get; private set; }

    /// <summary>What the button carries does not look as it does at rest.</summary>
    internal bool ChangesContent => Sink > 0 || ShowsOff;

    internal float ContentAlpha => ShowsOff ? OffAlpha : 1;

    /// <summary>What the button carries sinks with its face; in units of the world.</summary>
    internal Vector2 ContentShift
    {
        get
        {
            if (image is null) return default;
            var depth = ShowsOff ? onLip : image.LipDepth(image.Rectangle.Rect.ToSkia()) * Sink;
            return new(0, -depth * Owner.WorldMatrix.M22);
        }
    }

    bool ShowsOff => OffSprite is not null && image?.Sprite == OffSprite;

    public void Click()
    {
        if (!CanAnswer) return;
        foreach (var call in Clicked.ToArray()) call();
        foreach (var call in Calls) call.Invoke();
    }

    void IPointerDown.OnPointerDown(PointerEvent touch) => held = CanAnswer && !touch.ClicksNothing;

    void IPointerUp.OnPointerUp(PointerEvent touch) => held = false;

    void IPointerExit.OnPointerExit(PointerEvent touch) => held = false;

    void IPointerEnter.OnPointerEnter(PointerEvent touch) => held = touch.Pressed == Owner && !touch.IsDragging && !touch.ClicksNothing && CanAnswer;

    void IPointerClick.OnPointerClick(PointerEvent touch) => Click();

    protected override void OnWake()
    {
        image = Owner.Get<Image>();
        onSprite = image?.Sprite;
    }

    protected override void OnUpdate()
    {
        ShowState();
        var wanted = held ? 1 : 0;
        if (Sink == wanted) return;
        var step = Time.UnscaledDelta / SinkTime;
        Sink = held ? Math.Min(1, Sink + step) : Math.Max(0, Sink - step);
        image?.Sink = Sink;
        if (image?.Sprite?.Face is null) Owner.LocalScale = new(1 - Shrink * Sink);
    }

    void ShowState()
    {
        if (image is null || OffSprite is null) return;
        if (image.Sprite != OffSprite)
            (onSprite, onLip) = (image.Sprite, image.LipDepth(image.Rectangle.Rect.ToSkia()));
        image.Sprite = Interactable && !LooksOff ? onSprite : OffSprite;
    }

    protected override void OnDisabled()
    {
        // A page that a touch closes comes back with its buttons as large as before.
        if (Sink > 0 && image?.Sprite?.Face is null) Owner.LocalScale = new(1);
        (held, Sink) = (false, 0);
        image?.Sink = 0;
    }
}
