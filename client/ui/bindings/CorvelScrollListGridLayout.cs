namespace Corvel.UI;

using System.Numerics;

/// <summary>Rows of equal cells.</summary>
public sealed class CorvelScrollListGridLayout(CorvelScrollListConfig config) : CorvelScrollListLayout
{
    readonly List<Rectangle> _views = [];
    readonly int _columns = Math.Max(1, config.Columns);
    CorvelScrollListConfig _config = config;
    CorvelScrollListProvider? _provider;
    Vector2 _cell, _firstCell;
    int _rows, _usedCount;

    /// <summary>How far the list is scrolled, and the height of its window: one that changes moves the list, before it is laid out anew.</summary>
    (float Scrolled, float Height) _seen;

    public void Initialize(CorvelScrollListProvider provider, bool resetScroll)
    {
        _provider = provider;
        var (container, mask) = (_config.Container!, _config.Mask!);
        container.CountFromMiddle();
        var seenFrom = _seen.Height > 0 && mask.Height != _seen.Height ? _seen.Scrolled : container.AnchoredPosition.Y + (container.Height - mask.Height) / 2;
        _seen.Height = mask.Height;

        var count = provider.ItemCount;
        _cell = new(_config.Width + _config.SpaceX, _config.Height + _config.SpaceY);
        _rows = (count + _columns - 1) / _columns;
        container.Size = new(_cell.X * _columns, Math.Max(mask.Height, _cell.Y * _rows + _config.EndSpace));
        _firstCell = new((_config.Width - container.Width) / 2, (container.Height - _config.Height) / 2);
        var visibleRows = mask.Height / _cell.Y;
        _usedCount = Math.Min(count, Math.Max(0, _columns * ((int)MathF.Ceiling(visibleRows) + 1)));

        _config.HidePrefab();
        for (var i = 0; i < _usedCount; i++)
        {
            if (i == _views.Count) _views.Add(CreateView(i));
            else if (!_views[i].IsAlive) _views[i] = CreateView(i);
        }
        for (var i = _usedCount; i < _views.Count; i++) _views[i].Owner.SetActive(false);

        _config.ShowTop();
        // A shorter list has its end further up.
        var room = container.Height - mask.Height;
        if (!resetScroll) ScrollToPosition(Math.Clamp(seenFrom, 0, room) - room / 2);
        ReorderItemsByPos();
    }

    public void UpdateOnDimensionChange(CorvelScrollListConfig config)
    {
        if (_provider is null) return;
        _config = config;
        Initialize(_provider, resetScroll: false);
    }

    public void ReorderItemsByPos()
    {
        if (_usedCount < 1) return;
        var scrolled = _config.ScrolledPart() * Math.Max(0, _config.Container!.Height - _config.Mask!.Height);
        if (_config.Mask.Height == _seen.Height) _seen.Scrolled = scrolled;
        var first = (int)MathF.Floor(scrolled / _cell.Y) * _columns;
        var count = _provider!.ItemCount;
        for (var index = first; index < first + _usedCount; index++)
        {
            var view = _views[index % _usedCount];
            view.Owner.SetActive(index < count);
            if (index >= count) continue;
            view.AnchoredPosition = _firstCell + new Vector2(_cell.X * (index % _columns), -_cell.Y * (index / _columns));
            _provider.SetupChildAt(index, view);
        }
    }

    public float CalculateObjectPositionInLayout(int index)
    {
        var scale = _config.Container!.Owner.LocalScale.Y;
        var end = (_config.Container.Height - _config.Mask!.Height) * scale / 2;
        var row = (int)MathF.Ceiling((index + 1) / (float)Math.Max(1, _config.Columns)) - 1;
        var middle = (row + .5f) * _cell.Y * scale - _config.Container.Height * scale / 2;
        return Math.Clamp(middle, -Math.Max(0, end), Math.Max(0, end));
    }

    public void ScrollToPosition(float newPosition) =>
        _config.Container!.AnchoredPosition = _config.Container.AnchoredPosition with { Y = newPosition };

    Rectangle CreateView(int index)
    {
        var view = _config.CopyPrefab();
        view.Owner.Name = $"{view.Owner.Name}_{index}";
        var scale = view.Owner.LocalScale;
        view.Owner.LocalScale = new(_config.ScaleX > 0 ? _config.ScaleX : scale.X, _config.ScaleY > 0 ? _config.ScaleY : scale.Y, 1);
        return view;
    }
}
