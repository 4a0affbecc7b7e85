namespace Corvel.UI;

/// <summary>Hands out everything that waited for the player.</summary>
public sealed class GenericRewardsPopupController : PopupController
{
    [Inject] CommandPipeline _pipeline = null!;
    [Inject] PlayerModel _player = null!;
    [Inject(optional: true)] MetaVfxManager? _vfxManager = null;

    public void OnClaimRewardsCommand(ClaimGenericRewardsClientCommand command)
    {
        _vfxManager?.SpawnFlyingMovement(Owner.AllInChildren<FlyingMovementBinding>(), "Default", _pipeline.ContentManager!);
        _pipeline.ExecuteCommand(new ClaimGenericRewardsCommand(_player));
        ClosePopup(true);
    }
}
