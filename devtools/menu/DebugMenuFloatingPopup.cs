namespace Orlend.Sdk.DebugMenu;

/// <summary>A few buttons beside the game: F4 shows them, and they stay while one plays on. The handle can be dragged.</summary>
public sealed class DebugMenuFloatingPopup : DebugSceneBehaviour
{
    [Setting] Rectangle _handle = null!;
    [Setting] Text _handleText = null!;

    /// <summary>Hangs at the handle, on the side where there is room.</summary>
    [Setting] Rectangle _list = null!;

    protected override Key OpeningKey => Key.F4;

    protected override int OpeningTouches => 4;

    protected override DebugMenuItem RefreshRoot()
    {
        DebugMenuManager.Instance.Floating.RefreshMenuItems();
        return DebugMenuManager.Instance.Floating.RootMenu;
    }

    public override void ShowMenu(DebugMenuItem menu)
    {
        base.ShowMenu(menu);
        if (IsEmpty) AddLabel("Bind entries with DebugMenuManager.Instance.Floating.BindProvider");
        _handleText.Value = menu.Parent is null ? "x" : "<";
    }

    protected override void OnStart()
    {
        base.OnStart();
        _handle.Get<Button>()!.Clicked.Add(CloseCurrentMenu);
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (!IsMenuOpen) return;
        var place = _handle.AnchoredPosition / _handle.Parent!.Size;
        _list.Pivot = _list.AnchorMin = _list.AnchorMax = new(place.X < .5f ? 0 : 1, place.Y < .5f ? 0 : 1);
        _list.AnchoredPosition = new(0, (place.Y < .5f ? 1 : -1) * (_handle.Height + 10));
    }

    protected override void ShowRefusal(string reason) => AddLabel(reason).Color = ErrorColor;
}
