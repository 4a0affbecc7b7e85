namespace Corvel.Engine;

/// <summary>A switch that shows one picture when it is on and another when it is off.</summary>
public sealed class Toggle : Widget, IPointerClick
{
    bool isOn;

    public bool IsOn
    {
        get => isOn;
        set
        {
            if (isOn == value) return;
            SetSilently(value);
            Changed?.Invoke(value);
        }
    }

    public Sprite? OnSprite { get; set; }

    public Sprite? OffSprite { get; set; }

    /// <summary>Shown only while the switch is on.</summary>
    public SceneObject? Mark { get; set; }

    public event Action<bool>? Changed;

    public void SetSilently(bool value)
    {
        isOn = value;
        Show();
    }

    void IPointerClick.OnPointerClick(PointerEvent touch)
    {
        if (CanAnswer) IsOn = !IsOn;
    }

    protected override void OnEnabled() => Show();

    void Show()
    {
        Mark?.SetActive(isOn);
        if ((isOn ? OnSprite : OffSprite) is { } sprite && Owner.Get<Image>() is { } image) image.Sprite = sprite;
    }
}
