namespace Corvel.UI;

/// <summary>
/// A button that sends its commands again and again while it is held, as a stepper does. Then its release is no click. Once it
/// turns grey, or a page opens over it, the hold is over: nobody is told why not who only held on too long.
/// </summary>
public sealed class HoldButtonBinding : ButtonBinding, IPointerDown, IPointerUp, IPointerExit
{
    bool _buttonPressed;
    float _nextCommand;
    PointerEvent? _touch;

    /// <summary>Seconds from the press to the first repeat.</summary>
    public float MultiClickStartDelay { get; set; } = .5f;

    /// <summary>Seconds from one repeat to the next.</summary>
    public float MultiClickTickTime { get; set; } = .1f;

    public bool CanSendCommand => _nextCommand <= 0;

    public void ButtonPressed()
    {
        (_buttonPressed, _nextCommand) = (true, MultiClickStartDelay);
        if (CanSendCommand) DoTick();
    }

    public void ButtonUnpressed() => (_buttonPressed, _nextCommand) = (false, MultiClickTickTime);

    public void DoTick()
    {
        _touch?.ClicksNothing = true;
        _nextCommand = MultiClickTickTime;
        SendCommand();
    }

    void IPointerDown.OnPointerDown(PointerEvent touch)
    {
        if (touch.ClicksNothing) return;
        _touch = touch;
        ButtonPressed();
    }

    void IPointerUp.OnPointerUp(PointerEvent touch) => ButtonUnpressed();

    void IPointerExit.OnPointerExit(PointerEvent touch) => ButtonUnpressed();

    protected override void OnUpdate()
    {
        if (_nextCommand > 0) _nextCommand -= Time.Delta;
        if (!_buttonPressed || !CanSendCommand) return;
        if (Get<Button>() is { CanAnswer: true, LooksOff: false } && !IsCovered) DoTick();
        else _buttonPressed = false;
    }

    bool IsCovered => PopupController.IsAnyPopupOpen && Owner.InParents<PopupController>() is null;

    protected override void OnDisabled() => (_buttonPressed, _nextCommand) = (false, 0);
}
