namespace Orlend.Sdk.Audio;

/// <summary>Sounds each time the button of its object is clicked. One that looks off refuses, and nobody hears coins who cannot pay.</summary>
public sealed class ButtonClickAudioEvent : AudioComponentBase
{
    Button? _button;

    public string DefinitionId { get; set; } = "";

    protected override void OnStart()
    {
        _button = Get<Button>();
        // Before the command of the button, which may empty the purse.
        _button?.Clicked.Insert(0, OnClick);
    }

    protected override void OnDestroyed() => _button?.Clicked.Remove(OnClick);

    void OnClick() => PlaySound(Get<PriceBinding>() is { IsTooDear: true } ? "SFX_TooDear" : _button!.LooksOff ? "SFX_Refused" : DefinitionId);
}
