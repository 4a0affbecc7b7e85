namespace Corvel.UI;

/// <summary>The parts and measures of a long list.</summary>
[SettingGroup]
public sealed record CorvelScrollListConfig
{
    /// <summary>Carries the item views and is moved by the scroll view; none: the content of the scroll view beside the list.</summary>
    public Rectangle? Container { get; set; }

    /// <summary>The window through which the list is seen; none: that of the scroll view.</summary>
    public Rectangle? Mask { get; set; }

    /// <summary>What item views are copied from.</summary>
    public Rectangle? Prefab { get; set; }

    public float SpaceX { get; set; }
    public float SpaceY { get; set; }

    /// <summary>Scale of the views in a grid; 0: their own.</summary>
    public float ScaleX { get; set; }

    public float ScaleY { get; set; }

    /// <summary>Size of a cell of a grid; 0: that of the item views.</summary>
    public float Width { get; set; }

    public float Height { get; set; }

    /// <summary>Room below the last row of a grid, so that nothing that lies over the edge of the window hides it.</summary>
    public float EndSpace { get; set; }

    /// <summary>Cells in each row of a grid.</summary>
    public int Columns { get; set; } = 1;
}
