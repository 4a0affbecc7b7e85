namespace Corvel.UI;

/// <summary>How a long list is laid out. There is none that scrolls sideways yet.</summary>
public enum ScrollDirection
{
    Horizontal = 0,
    Vertical = 1,
    Grid = 2,
}
