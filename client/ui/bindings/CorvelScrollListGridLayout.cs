namespace Corvel.UI;

using System.Numerics;
using Corvel.Engine;

/// <summary>Rows of equal cells.</summary>
public sealed class CorvelScrollListGridLayout(CorvelScrollListConfig config) : CorvelScrollListLayout
{
    readonly List<Rectangle> views = [];
    readonly int columns = Math.Max(1, config.Columns);
    CorvelScrollListConfig config = config;
    CorvelScrollListProvider? provider;
    Vector2 cell, firstCell;
    float visibleRows;
    int rows, usedCount;

    public void Initialize(CorvelScrollListProvider provider, bool resetScroll)
    {
        this.provider = provider;
        var (container, mask) = (config.Container!, config.Mask!);
        container.CountFromMiddle();
        var placeBefore = container.AnchoredPosition.Y;

        var count = provider.ItemCount;
        cell = new(config.Width + config.SpaceX, config.Height + config.SpaceY);
        rows = (count + columns - 1) / columns;
        container.Size = new(cell.X * columns, Math.Max(mask.Height, cell.Y * rows));
        firstCell = new((config.Width - container.Width) / 2, (container.Height - config.Height) / 2);
        visibleRows = mask.Height / cell.Y;
        usedCount = Math.Min(count, Math.Max(0, columns * ((int)MathF.Ceiling(visibleRows) + 1)));

        config.HidePrefab();
        for (var i = 0; i < usedCount; i++)
        {
            if (i == views.Count) views.Add(CreateView(i));
            else if (!views[i].IsAlive) views[i] = CreateView(i);
        }
        for (var i = usedCount; i < views.Count; i++) views[i].Owner.SetActive(false);

        config.ShowTop();
        if (!resetScroll) ScrollToPosition(placeBefore);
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
        if (usedCount < 1) return;
        var first = Math.Max(0, (int)MathF.Floor(config.ScrolledPart() * (rows - visibleRows))) * columns;
        var count = provider!.ItemCount;
        for (var index = first; index < first + usedCount; index++)
        {
            var view = views[index % usedCount];
            view.Owner.SetActive(index < count);
            if (index >= count) continue;
            view.AnchoredPosition = firstCell + new Vector2(cell.X * (index % columns), -cell.Y * (index / columns));
            provider.SetupChildAt(index, view);
        }
    }

    public float CalculateObjectPositionInLayout(int index)
    {
        var scale = config.Container!.Owner.LocalScale.Y;
        var end = (config.Container.Height - config.Mask!.Height) * scale / 2;
        var row = (int)MathF.Ceiling((index + 1) / (float)Math.Max(1, config.Columns)) - 1;
        var middle = (row + .5f) * cell.Y * scale - config.Container.Height * scale / 2;
        return Math.Clamp(middle, -Math.Max(0, end), Math.Max(0, end));
    }

    public void ScrollToPosition(float newPosition) =>
        config.Container!.AnchoredPosition = config.Container.AnchoredPosition with { Y = newPosition };

    Rectangle CreateView(int index)
    {
        var view = config.CopyPrefab();
        view.Owner.Name = $"{view.Owner.Name}_{index}";
        var scale = view.Owner.LocalScale;
        view.Owner.LocalScale = new(config.ScaleX > 0 ? config.ScaleX : scale.X, config.ScaleY > 0 ? config.ScaleY : scale.Y, 1);
        return view;
    }
}
