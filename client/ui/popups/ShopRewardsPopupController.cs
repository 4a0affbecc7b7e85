namespace Corvel.UI;

/// <summary>Shows what the player has just been given. However it is closed, everything flies to where it is counted.</summary>
public sealed class ShopRewardsPopupController : PopupController
{
    [Inject] CommandPipeline _pipeline = null!;
    [Inject(optional: true)] MetaVfxManager? _flights = null;

    public override void ClosePopup(object? result)
    {
        if (!PopupClosing)
            _flights?.SpawnFlyingMovement(Owner.AllInChildren<FlyingMovementBinding>(), "Default", _pipeline.ContentManager!);
        base.ClosePopup(result);
    }
}
