namespace Corvel.UI;

using Corvel.Engine;

/// <summary>A button that sends its commands again and again while it is held, as a stepper does.</summary>
public sealed class HoldButtonBinding : ButtonBinding, IPointerDown, IPointerUp, IPointerExit
{
    bool buttonPressed;
    float nextCommand;

    /// <summary>Seconds from the press to the first repeat.</summary>
    public float MultiClickStartDelay { get; set; } = .5f;

    /// <summary>Seconds from one repeat to the next.</summary>
    public float MultiClickTickTime { get; set; } = .1f;

    public bool CanSendCommand => nextCommand <= 0;

    public void ButtonPressed()
    {
        (buttonPressed, nextCommand) = (true, MultiClickStartDelay);
        if (CanSendCommand) DoTick();
    }

    public void ButtonUnpressed() => (buttonPressed, nextCommand) = (false, MultiClickTickTime);

    public void DoTick()
    {
        nextCommand = MultiClickTickTime;
        SendCommand();
    }

    /// <summary>Sends the commands of the button's object, in their order.</summary>
    public void SendCommand()
    {
        foreach (var context in CommandContexts) context.SendCommand();
    }

    void IPointerDown.OnPointerDown(PointerEvent touch) => ButtonPressed();

    void IPointerUp.OnPointerUp(PointerEvent touch) => ButtonUnpressed();

    void IPointerExit.OnPointerExit(PointerEvent touch) => ButtonUnpressed();

    protected override void OnUpdate()
    {
        if (nextCommand > 0) nextCommand -= Time.Delta;
        if (buttonPressed && CanSendCommand) DoTick();
    }

    protected override void OnDisabled() => (buttonPressed, nextCommand) = (false, 0);
}
