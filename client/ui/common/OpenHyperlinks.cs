namespace Corvel.UI;

/// <summary>Opens the web page behind a link in the text of its object. A touch beside the links goes to the button on which the text lies.</summary>
public sealed class OpenHyperlinks : Component, IPointerDown, IPointerClick
{
    // Without this the button below would be the one that is pressed, and the text would get no click.
    public void OnPointerDown(PointerEvent touch) { }

    public void OnPointerClick(PointerEvent touch)
    {
        if (this.GetRequired<Text>().LinkAt(touch.PressPosition) is { } address) ApplicationURL.OpenURL(address);
        else Owner.InParents<Button>()?.Click();
    }
}
