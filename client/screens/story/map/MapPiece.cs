namespace Corvel.ChapterMap;

/// <summary>
/// A piece of the land around the road. It lies in the dark until the player has reached a certain mission. What stands there
/// hops at a touch.
/// </summary>
public sealed class MapPiece : BindingBase
{
    const float LightingSeconds = .8f;

    string _place = "";
    bool _isLit, _isKnown;

    /// <summary>What it is: "House", "Lamp", "Ground".</summary>
    public string Piece { get; set; } = "";

    public int LitFrom { get; set; }

    /// <summary>Looks the same in every chapter.</summary>
    public bool IsEverywhere { get; set; }

    /// <summary>Has one look by day and night.</summary>
    public bool IsSky { get; set; }

    public override IReadOnlyList<Type> ExpectedTypes { get; } = [typeof(int)];

    Image Image => this.GetRequired<Image>();

    public void Settle(string place, int reachedMission)
    {
        _place = place;
        _isLit = reachedMission >= LitFrom;
        Image.Sprite = Picture(_isLit);
    }

    public override void Bind()
    {
        var wasLit = _isLit;
        _isLit = GetValueFromDataContext<int>() >= LitFrom;
        if (_isLit && !wasLit && _isKnown && Owner.ActiveInTree) LightUp();
        else if (_isLit != wasLit) Image.Sprite = Picture(_isLit);
        _isKnown = true;
    }

    protected override void OnWake()
    {
        base.OnWake();
        if (IsSky || Piece == "Ground") return;
        Image.IsTouchTarget = true;
        Owner.GetOrAdd<HopsAtTouch>();
    }

    /// <summary>The light comes up over the dark piece.</summary>
    void LightUp()
    {
        var light = SceneObject.Create("Light", Owner);
        var rectangle = light.GetOrAdd<Rectangle>();
        (rectangle.AnchorMin, rectangle.AnchorMax, rectangle.SizeDelta) = (new(0), new(1), new(0));
        var image = light.Add<Image>();
        (image.Sprite, image.IsTouchTarget, image.Color) = (Picture(lit: true), false, Color.White.WithAlpha(0));
        var rise = Tweens.Value(() => image.Color, color => image.Color = color, Color.White, LightingSeconds);
        rise.Target = light;
        rise.OnComplete = () =>
        {
            Image.Sprite = image.Sprite;
            light.Destroy();
        };
    }

    Sprite? Picture(bool lit) =>
        Resources.Load<Sprite>($"map/{(IsEverywhere ? "" : _place + "-")}{Piece}{(IsSky ? "" : lit ? "-Lit" : "-Night")}");
}
