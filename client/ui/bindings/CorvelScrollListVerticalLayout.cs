namespace Corvel.UI;

using Corvel.Engine;

/// <summary>One item below the other. Views form a ring: while an item is near the window, it keeps its view.</summary>
public sealed class CorvelScrollListVerticalLayout(CorvelScrollListConfig config) : CorvelScrollListLayout
{
    /// <summary>Views beyond those that fit the window.</summary>
    const int Spare = 2;

    readonly List<Rectangle> views = [];
    CorvelScrollListConfig config = config;
    CorvelScrollListProvider? provider;
    float rowHeight, firstRow;
    int itemCount, visibleCount, usedCount;

    /// <summary>Begins at the top, whether <paramref name="resetScroll"/> is set or not.</summary>
    public void Initialize(CorvelScrollListProvider provider, bool resetScroll)
    {
        this.provider = provider;
        itemCount = provider.ItemCount;
        var (container, prefab) = (config.Container!, config.Prefab!);
        container.CountFromMiddle();

        rowHeight = prefab.Height + config.SpaceY;
        container.Size = new(prefab.Width, rowHeight * itemCount);
        firstRow = (container.Height - prefab.Height) / 2;
        visibleCount = (int)MathF.Ceiling(config.Mask!.Height / rowHeight);
        usedCount = Math.Min(itemCount, visibleCount + Spare);
        config.ShowTop();

        config.HidePrefab();
        while (views.Count < usedCount) views.Add(config.CopyPrefab());
        for (var i = 0; i < views.Count; i++) views[i].Owner.SetActive(i < usedCount);
        ReorderItemsByPos();
    }

    public void UpdateOnDimensionChange(CorvelScrollListConfig config)
    {
        if (provider is null) return;
        this.config = config;
        Initialize(provider, resetScroll: false);
    }

    public void ReorderItemsByPos()
    {
        var first = Math.Max(0, (int)MathF.Ceiling(config.ScrolledPart() * (itemCount - visibleCount)) - Spare);
        for (var index = first; index < first + usedCount; index++)
        {
            var view = views[index % usedCount];
            view.AnchoredPosition = new(0, firstRow - index * rowHeight);
            provider!.SetupChildAt(index, view);
        }
    }

    /// <summary>Single columns stay where the player left them.</summary>
    public float CalculateObjectPositionInLayout(int index) => 0;

    public void ScrollToPosition(float newPosition)
    {
    }
}
