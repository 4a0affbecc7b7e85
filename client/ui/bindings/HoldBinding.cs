namespace Corvel.UI;

using Corvel.Engine;

/// <summary>Sends one command when a press has lasted long enough, and another when that press ends.</summary>
public sealed class HoldBinding : Component, IPointerDown, IPointerUp, IPointerExit
{
    float currentHold;
    bool holding;

    public CommandContext? HoldBeginContext { get; set; }

    public CommandContext? HoldEndContext { get; set; }

    /// <summary>In seconds.</summary>
    public float HoldThreshold { get; set; } = .5f;

    bool IsTriggered => holding && currentHold > HoldThreshold;

    public void TriggerHoldBeginCommand() => HoldBeginContext!.SendCommand();

    void IPointerDown.OnPointerDown(PointerEvent touch) => (holding, currentHold) = (true, 0);

    void IPointerUp.OnPointerUp(PointerEvent touch) => EndHold();

    void IPointerExit.OnPointerExit(PointerEvent touch) => EndHold();

    protected override void OnUpdate()
    {
        if (!holding || IsTriggered) return;
        currentHold += Time.Delta;
        if (IsTriggered) TriggerHoldBeginCommand();
    }

    protected override void OnDisabled() => holding = false;

    void EndHold()
    {
        var wasTriggered = IsTriggered;
        holding = false;
        if (wasTriggered) HoldEndContext!.SendCommand();
    }
}
