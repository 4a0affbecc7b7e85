namespace Corvel.UI;

/// <summary>Shows or hides its object.</summary>
public sealed class SetActiveBinding : SwitchBinding
{
    protected override void Switch(bool on) => Owner.SetActive(on);
}
