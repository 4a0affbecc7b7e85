namespace Corvel.UI;

/// <summary>Around a scroll view: as high as what it shows, from <see cref="Least"/> up to the height that the template gives.</summary>
public sealed class GrowWithContent : Component
{
    ScrollView? _scroll;
    CorvelScrollList? _list;
    LayoutElement _room = null!;
    float _most;

    public float Least { get; set; } = 200;

    protected override void OnWake()
    {
        _room = this.GetRequired<LayoutElement>();
        _most = _room.PreferredHeight;
    }

    protected override void OnLateUpdate()
    {
        _scroll ??= Owner.InChildren<ScrollView>();
        if (_scroll?.Content is not { } content) return;
        _list ??= _scroll.Get<CorvelScrollList>();
        var height = Math.Clamp(_list?.HeightOfRows ?? content.Height, Least, _most);
        if (_room.PreferredHeight == height) return;
        _room.PreferredHeight = height;
        _scroll.NormalizedPosition = new(0, 1);
    }
}
