namespace Corvel.UI;

/// <summary>Lets the button, slider or field of its object answer or not.</summary>
public sealed class SetInteractableBinding : SwitchBinding
{
    protected override void Switch(bool on) => this.GetRequired<Widget>().Interactable = on;
}
