/*
 * Drives a lasting effect by handing each call on: animation and drawing order go to the
 * PersistentVfxController, placing goes to the AnchoringController and, where there is one, to a
 * FighterRing.
 */
namespace Corvel.Battle.Effects;

/// <summary>A lasting effect that stands on a fighter.</summary>
public sealed class AnchoredPersistentVfxController : Component
{
    [Setting] PersistentVfxController _vfxController = null!;
    [Setting] AnchoringController _anchoringController = null!;
    [Setting] FighterRing? _ring;

    public void PlayEndAnimation(Action onEndAnimation)
    {
        _vfxController.PlayEndAnimation();
        _vfxController.EndAnimation = onEndAnimation;
    }

    public void SetSortingLayers(string layer, bool renderOnTop) => _vfxController.SetSortingLayers(layer, renderOnTop);

    public void AnchorToEntity(IEntityStructure entityStructure, bool attachTransformToAnchor)
    {
        _anchoringController.AnchorToEntity(entityStructure, attachTransformToAnchor);
        _ring?.Surround(entityStructure);
    }

    protected override void OnWake()
    {
        _vfxController ??= Get<PersistentVfxController>()!;
        _anchoringController ??= Get<AnchoringController>()!;
        // Unlike the other two the ring may be missing, so AnchorToEntity skips it when null.
        _ring ??= Get<FighterRing>();
    }

    /// <summary>
    /// Enabling resets the animation, so an instance that has played its end can be shown again.
    /// </summary>
    protected override void OnEnabled() => _vfxController.ResetAnimation();
}
