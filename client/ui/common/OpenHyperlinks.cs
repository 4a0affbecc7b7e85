namespace Corvel.UI;

/// <summary>Opens the web page behind a link in the text of its object.</summary>
public sealed class OpenHyperlinks : Component, IPointerClick
{
    public void OnPointerClick(PointerEvent touch)
    {
        if (this.GetRequired<Text>().LinkAt(touch.PressPosition) is { } address) ApplicationURL.OpenURL(address);
    }
}
