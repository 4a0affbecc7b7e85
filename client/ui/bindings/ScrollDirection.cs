namespace Corvel.UI;

/// <summary>How a long list is laid out: as one line to the right or downwards, or in rows of cells.</summary>
public enum ScrollDirection
{
    Horizontal = 0,
    Vertical = 1,
    Grid = 2,
}
