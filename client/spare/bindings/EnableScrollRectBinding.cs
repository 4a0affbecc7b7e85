namespace Corvel.UI;

/// <summary>Lets the player scroll or not.</summary>
public sealed class EnableScrollRectBinding : SwitchBinding
{
    protected override void Switch(bool on) => this.GetRequired<ScrollView>().Enabled = on;
}
