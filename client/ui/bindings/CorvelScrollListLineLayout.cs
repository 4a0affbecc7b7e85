namespace Corvel.UI;

/// <summary>One item after the other, downwards or to the right. Views form a ring: while an item is near the window, it keeps its view.</summary>
public sealed class CorvelScrollListLineLayout(CorvelScrollListConfig config, bool sideways) : CorvelScrollListLayout
{
    /// <summary>Views beyond those that fit the window.</summary>
    const int Spare = 2;

    readonly List<Rectangle> _views = [];
    CorvelScrollListConfig _config = config;
    CorvelScrollListProvider? _provider;
    float _step, _firstPlace;
    int _itemCount, _visibleCount, _usedCount;

    /// <summary>A column begins at its top, whether <paramref name="resetScroll"/> is set or not; a shelf stays where it is.</summary>
    public void Initialize(CorvelScrollListProvider provider, bool resetScroll)
    {
        _provider = provider;
        _itemCount = provider.ItemCount;
        var (container, prefab) = (_config.Container!, _config.Prefab!);
        var isNew = _views is [];
        container.CountFromMiddle();
        var (scrolledBefore, itemLength) = (Scrolled, LengthOf(prefab));

        _step = itemLength + (sideways ? _config.SpaceX : _config.SpaceY);
        container.Size = sideways ? new(_step * _itemCount, prefab.Height) : new(prefab.Width, _step * _itemCount);
        _firstPlace = (LengthOf(container) - itemLength) / 2;
        _visibleCount = (int)MathF.Ceiling(LengthOf(_config.Mask!) / _step);
        _usedCount = Math.Min(_itemCount, _visibleCount + Spare);
        Scrolled = sideways && !resetScroll && !isNew ? Math.Clamp(scrolledBefore, 0, Math.Max(0, Room)) : 0;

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
        var part = Room <= 0 ? 0 : Math.Clamp(Scrolled / Room, 0, 1);
        var first = Math.Max(0, (int)MathF.Ceiling(part * (_itemCount - _visibleCount)) - Spare);
        for (var index = first; index < first + _usedCount; index++)
        {
            var view = _views[index % _usedCount];
            var place = index * _step - _firstPlace;
            view.AnchoredPosition = sideways ? new(place, 0) : new(0, -place);
            _provider!.SetupChildAt(index, view);
        }
    }

    /// <summary>Single lines stay where the player left them.</summary>
    public float CalculateObjectPositionInLayout(int index) => 0;

    public void ScrollToPosition(float newPosition)
    {
    }

    /// <summary>How much longer the line is than the window.</summary>
    float Room => LengthOf(_config.Container!) - LengthOf(_config.Mask!);

    /// <summary>How much of the line lies before the window.</summary>
    float Scrolled
    {
        get => Room / 2 + (sideways ? -_config.Container!.AnchoredPosition.X : _config.Container!.AnchoredPosition.Y);
        set => _config.Container!.AnchoredPosition = sideways
            ? _config.Container.AnchoredPosition with { X = Room / 2 - value }
            : _config.Container.AnchoredPosition with { Y = value - Room / 2 };
    }

    float LengthOf(Rectangle rectangle) => sideways ? rectangle.Width : rectangle.Height;
}
