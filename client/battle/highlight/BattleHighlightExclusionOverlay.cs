namespace Corvel.Battle.HUD.Highlight;

/// <summary>Darkens the battle behind what is lifted above it.</summary>
public sealed class BattleHighlightExclusionOverlay : Component, IPointerClick
{
    public event Action<PointerEvent>? Clicked;

    public bool OverlayEnabled => Owner.ActiveSelf;

    public void EnableOverlay(bool enable) => Owner.SetActive(enable);

    void IPointerClick.OnPointerClick(PointerEvent touch) => Clicked?.Invoke(touch);
}
