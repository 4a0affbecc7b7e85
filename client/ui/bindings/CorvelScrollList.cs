namespace Corvel.UI;

using System.Numerics;

/// <summary>
/// A list of any length that makes only as many item views as its window shows, and hands them on as it scrolls. It stands
/// beside a scroll view and a <see cref="CorvelRepeaterBinding"/>.
/// </summary>
public sealed class CorvelScrollList : Component
{
    CorvelScrollListLayout? _layout;
    ScrollView? _scroll;
    RectDimensionsChangeObservable? _window;

    public ScrollDirection Direction { get; set; } = ScrollDirection.Vertical;

    public CorvelScrollListConfig Config { get; set; } = new();

    public CorvelScrollListProvider? CorvelScrollListProvider { get; set; }

    /// <summary>What all rows of a grid need, whatever its window shows of them.</summary>
    public float HeightOfRows => CorvelScrollListProvider is { } provider
        ? (provider.ItemCount + Config.Columns - 1) / Math.Max(1, Config.Columns) * (Config.Height + Config.SpaceY) + Config.EndSpace
        : 0;

    /// <summary>Shows what the provider has now.</summary>
    public void Initialize(SceneObject itemTemplate, bool shouldResetScroll)
    {
        Config.Prefab = itemTemplate.GetOrAdd<Rectangle>();
        if (Config.Width == 0) Config.Width = Config.Prefab.Width;
        if (Config.Height == 0) Config.Height = Config.Prefab.Height;
        if (_layout is not null)
        {
            _layout.Initialize(CorvelScrollListProvider!, shouldResetScroll);
            return;
        }
        FindParts();
        _layout = Direction switch
        {
            ScrollDirection.Grid => new CorvelScrollListGridLayout(Config with { }),
            var direction => new CorvelScrollListLineLayout(Config with { }, sideways: direction == ScrollDirection.Horizontal),
        };
        _layout?.Initialize(CorvelScrollListProvider!, resetScroll: true);
    }

    /// <summary>Brings an item into the middle of the window, and its view in the same frame: a hand may point there. Single columns stay.</summary>
    public void ScrollContentTo(int objectIndex)
    {
        _layout?.ScrollToPosition(_layout.CalculateObjectPositionInLayout(objectIndex));
        ReorderItemsByPos().Forget();
    }

    /// <summary>Fills the window anew. The list does so itself when it is scrolled.</summary>
    public async Task ReorderItemsByPos()
    {
        if (_layout is null) return;
        if (Layout.IsRebuilding) await Loop.FrameEnd();
        if (IsAlive) _layout.ReorderItemsByPos();
    }

    /// <summary>Lays the list out anew after a change of its window or measures.</summary>
    public async Task ReinitilizeOnDimensionOrValueChange()
    {
        if (_layout is null) return;
        if (Layout.IsRebuilding) await Loop.FrameEnd();
        if (IsAlive) _layout.UpdateOnDimensionChange(Config with { });
    }

    protected override void OnWake()
    {
        FindParts();
        _window = Config.Mask!.Owner.GetOrAdd<RectDimensionsChangeObservable>();
        _window.Changed += OnWindowResized;
        _scroll?.Changed += OnScrolled;
    }

    protected override void OnDestroyed()
    {
        _window?.Changed -= OnWindowResized;
        _scroll?.Changed -= OnScrolled;
    }

    void OnWindowResized(Rect size) => ReinitilizeOnDimensionOrValueChange().Forget();

    void OnScrolled(Vector2 place) => ReorderItemsByPos().Forget();

    /// <summary>A list may be bound before it is seen for the first time.</summary>
    void FindParts()
    {
        _scroll = Owner.InParents<ScrollView>();
        Config.Container ??= _scroll?.Content ?? throw new InvalidOperationException($"The list at {this.GetFullPathInHierarchy()} has no container");
        Config.Mask ??= _scroll?.View ?? throw new InvalidOperationException($"The list at {this.GetFullPathInHierarchy()} has no window");
    }
}
