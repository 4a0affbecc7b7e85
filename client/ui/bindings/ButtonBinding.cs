namespace Corvel.UI;

/// <summary>
/// Lets a button send the commands of its object, and answer only while they are valid. While a command that it sent is still
/// being carried out, it takes no second touch. A button with a <see cref="CommandContext"/> beside it gets one on its own.
/// </summary>
public class ButtonBinding : Component, IValidationListener
{
    Button? _button;
    bool _isBusy;

    /// <summary>Those of the button's own object, in their order, but for what a long press sends.</summary>
    protected IReadOnlyList<CommandContext> CommandContexts { get; private set; } = [];

    public void UpdateValidationState(bool newState) => _button!.Interactable = newState;

    /// <summary>Sends the commands, unless something beside the button objects.</summary>
    public void SendCommand()
    {
        if (_isBusy || Owner.GetAll<ITouchGuard>().Any(guard => !guard.AllowsTouch())) return;
        foreach (var context in CommandContexts) context.SendCommand();
        if (IsWorking) HoldAsync().Forget();
    }

    protected override void OnWake()
    {
        _button = this.GetRequired<Button>();
        var held = Owner.GetAll<HoldBinding>().SelectMany(hold => new[] { hold.HoldBeginContext, hold.HoldEndContext }).ToList();
        CommandContexts = [.. Owner.GetAll<CommandContext>().Where(context => !held.Contains(context))];
        foreach (var context in CommandContexts) context.RegisterValidationListener(this);
        if (CommandContexts is not []) _button.Clicked.Add(SendCommand);
    }

    protected override void OnDestroyed()
    {
        foreach (var context in CommandContexts) context.UnregisterValidationListener(this);
    }

    bool IsWorking => CommandContexts.Any(context => !context.Running.IsCompleted);

    async Task HoldAsync()
    {
        _isBusy = true;
        using var pin = new TurningPin(Owner);
        try
        {
            while (IsWorking && IsAlive)
            {
                pin.Update();
                await Loop.NextFrame();
            }
        }
        finally
        {
            _isBusy = false;
        }
    }
}

/// <summary>Beside a button: has a say in whether its commands are sent, and tells the player why not.</summary>
public interface ITouchGuard
{
    bool AllowsTouch();
}
