namespace Orlend.Sdk.Audio;

/// <summary>Sounds each time the button of its object is clicked. One that looks off refuses.</summary>
public sealed class ButtonClickAudioEvent : AudioComponentBase
{
    Button? _button;

    public string DefinitionId { get; set; } = "";

    protected override void OnStart()
    {
        _button = Get<Button>();
        _button?.Clicked.Add(OnClick);
    }

    protected override void OnDestroyed() => _button?.Clicked.Remove(OnClick);

    void OnClick() => AudioManager?.Events.Play(_button!.LooksOff ? "SFX_Refused" : DefinitionId);
}
