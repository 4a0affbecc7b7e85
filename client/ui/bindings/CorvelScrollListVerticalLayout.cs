namespace Corvel.UI;

using Corvel.Engine;

/// <summary>One item below the other. Views form a ring: while an item is near the window, it keeps its view.</summary>
public sealed class CorvelScrollListVerticalLayout(CorvelScrollListConfig config) : CorvelScrollListLayout
{
    /// <summary>Views beyond those that fit the window.</summary>
    const int Spare = 2;

    readonly List<Rectangle> _views = [];
    CorvelScrollListConfig _config = config;
    CorvelScrollListProvider? _provider;
    float _rowHeight, _firstRow;
    int _itemCount, _visibleCount, _usedCount;

    /// <summary>Begins at the top, whether <paramref name="resetScroll"/> is set or not.</summary>
    public void Initialize(CorvelScrollListProvider provider, bool resetScroll)
    {
        _provider = provider;
        _itemCount = provider.ItemCount;
        var (container, prefab) = (_config.Container!, _config.Prefab!);
        container.CountFromMiddle();

        _rowHeight = prefab.Height + _config.SpaceY;
        container.Size = new(prefab.Width, _rowHeight * _itemCount);
        _firstRow = (container.Height - prefab.Height) / 2;
        _visibleCount = (int)MathF.Ceiling(_config.Mask!.Height / _rowHeight);
        _usedCount = Math.Min(_itemCount, _visibleCount + Spare);
        _config.ShowTop();

        _config.HidePrefab();
        while (_views.Count < _usedCount) _views.Add(_config.CopyPrefab());
        for (var i = 0; i < _views.Count; i++) _views[i].Owner.SetActive(i < _usedCount);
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
        var first = Math.Max(0, (int)MathF.Ceiling(_config.ScrolledPart() * (_itemCount - _visibleCount)) - Spare);
        for (var index = first; index < first + _usedCount; index++)
        {
            var view = _views[index % _usedCount];
            view.AnchoredPosition = new(0, _firstRow - index * _rowHeight);
            _provider!.SetupChildAt(index, view);
        }
    }

    /// <summary>Single columns stay where the player left them.</summary>
    public float CalculateObjectPositionInLayout(int index) => 0;

    public void ScrollToPosition(float newPosition)
    {
    }
}
