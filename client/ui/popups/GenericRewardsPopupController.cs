namespace Corvel.UI;

/// <summary>Hands out everything that waited for the player.</summary>
public sealed class GenericRewardsPopupController : PopupController
{
    const float MaxListHeight = 660;

    [Inject] CommandPipeline _pipeline = null!;
    [Inject] PlayerModel _player = null!;
    [Inject(optional: true)] MetaVfxManager? _vfxManager = null;
    [Inject(optional: true)] TooltipOverlayViewController? _tooltipOverlay = null;

    [Setting] ScrollView _scrollRect = null!;
    [Setting] LayoutElement _listSize = null!;

    public void OnClaimRewardsCommand(ClaimGenericRewardsClientCommand command)
    {
        _vfxManager?.SpawnFlyingMovement(Owner.AllInChildren<FlyingMovementBinding>(), "Default", _pipeline.ContentManager!);
        _pipeline.ExecuteCommand(new ClaimGenericRewardsCommand(_player));
        ClosePopup(true);
    }

    /// <summary>The paper is as large as its rewards, and no tooltip stays behind when they move.</summary>
    protected override void OnUpdate()
    {
        base.OnUpdate();
        _listSize.PreferredHeight = Math.Min(_scrollRect.Content!.Get<Rectangle>()!.Height, MaxListHeight);
        if (_scrollRect.Velocity.Length() > .1f) _tooltipOverlay?.CloseAllTooltips();
    }
}
