namespace Corvel.UI;

/// <summary>The buttons on both sides of the map.</summary>
public sealed class VerticalMenuViewController : BadgedViewController;
