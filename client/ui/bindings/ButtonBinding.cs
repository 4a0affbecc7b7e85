namespace Corvel.UI;

using Corvel.Engine;

/// <summary>
/// Lets a button send the commands of its object, and answer only while they are valid. A button with a
/// <see cref="CommandContext"/> beside it gets one on its own.
/// </summary>
public class ButtonBinding : Component, IValidationListener
{
    Button? _button;

    /// <summary>Those of the button's own object, in their order, but for what a long press sends.</summary>
    protected IReadOnlyList<CommandContext> CommandContexts { get; private set; } = [];

    public void UpdateValidationState(bool newState) => _button!.Interactable = newState;

    protected override void OnWake()
    {
        _button = this.GetRequired<Button>();
        var held = Owner.GetAll<HoldBinding>().SelectMany(hold => new[] { hold.HoldBeginContext, hold.HoldEndContext }).ToList();
        CommandContexts = [.. Owner.GetAll<CommandContext>().Where(context => !held.Contains(context))];
        foreach (var context in CommandContexts)
        {
            context.RegisterValidationListener(this);
            _button.Clicked.Add(context.SendCommand);
        }
    }

    protected override void OnDestroyed()
    {
        foreach (var context in CommandContexts) context.UnregisterValidationListener(this);
    }
}
