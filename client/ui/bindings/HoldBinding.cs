namespace Corvel.UI;

/// <summary>Sends one command when a press has lasted long enough, and another, if there is one, when that press ends. Such a press clicks nothing.</summary>
public sealed class HoldBinding : Component, IPointerDown, IPointerUp, IPointerExit
{
    float _currentHold;
    bool _holding;
    PointerEvent? _touch;

    public CommandContext? HoldBeginContext { get; set; }

    public CommandContext? HoldEndContext { get; set; }

    /// <summary>In seconds.</summary>
    public float HoldThreshold { get; set; } = .5f;

    bool IsTriggered => _holding && _currentHold > HoldThreshold;

    public void TriggerHoldBeginCommand() => HoldBeginContext!.SendCommand();

    void IPointerDown.OnPointerDown(PointerEvent touch) => (_holding, _currentHold, _touch) = (true, 0, touch);

    void IPointerUp.OnPointerUp(PointerEvent touch) => EndHold();

    void IPointerExit.OnPointerExit(PointerEvent touch) => EndHold();

    protected override void OnUpdate()
    {
        // Whoever moves a list does not ask for anything in it.
        if (_touch is { IsDragging: true } && !IsTriggered) _holding = false;
        if (!_holding || IsTriggered) return;
        _currentHold += Time.Delta;
        if (!IsTriggered) return;
        _touch?.ClicksNothing = true;
        TriggerHoldBeginCommand();
    }

    protected override void OnDisabled() => _holding = false;

    void EndHold()
    {
        var wasTriggered = IsTriggered;
        _holding = false;
        if (wasTriggered) HoldEndContext?.SendCommand();
    }
}
