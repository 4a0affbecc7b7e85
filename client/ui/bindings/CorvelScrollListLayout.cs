namespace Corvel.UI;

/// <summary>Places the few item views of a long list where the player looks.</summary>
public interface CorvelScrollListLayout
{
    void Initialize(CorvelScrollListProvider provider, bool resetScroll);

    /// <summary>The window has another size, or the measures have changed.</summary>
    void UpdateOnDimensionChange(CorvelScrollListConfig config);

    /// <summary>Hands the views to the items that are seen now.</summary>
    void ReorderItemsByPos();

    /// <summary>Where the container must stand for an item to be in the middle, as far as the ends allow.</summary>
    float CalculateObjectPositionInLayout(int index);

    void ScrollToPosition(float newPosition);
}

static class ScrollListPlaces
{
    /// <summary>Counts places from the middle of the parent to the own middle.</summary>
    public static void CountFromMiddle(this Rectangle rectangle)
    {
        var size = rectangle.Size;
        (rectangle.AnchorMin, rectangle.AnchorMax, rectangle.Pivot) = (new(.5f), new(.5f), new(.5f));
        rectangle.SizeDelta = size;
    }

    /// <summary>Lets the container begin at the upper edge of the window.</summary>
    public static void ShowTop(this CorvelScrollListConfig config) =>
        config.Container!.AnchoredPosition = new(config.Container.AnchoredPosition.X, -(config.Container.Height - config.Mask!.Height) / 2);

    /// <summary>How much of the way to the end is behind the player: 0 at the top, 1 at the bottom.</summary>
    public static float ScrolledPart(this CorvelScrollListConfig config)
    {
        var room = config.Container!.Height - config.Mask!.Height;
        return room <= 0 ? 0 : Math.Clamp(config.Container.AnchoredPosition.Y / room + .5f, 0, 1);
    }

    /// <summary>Hides a template that stands in the list itself; others are shared and stay as they are.</summary>
    public static void HidePrefab(this CorvelScrollListConfig config)
    {
        if (config.Prefab!.Owner.Scene is not null) config.Prefab.Owner.SetActive(false);
    }

    public static Rectangle CopyPrefab(this CorvelScrollListConfig config)
    {
        var view = config.Prefab!.Owner.Copy(config.Container!.Owner).Get<Rectangle>()!;
        view.CountFromMiddle();
        return view;
    }
}
