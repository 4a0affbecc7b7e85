/*
 * Joins a VfxController, which runs the effect and knows its lifetime, to an AnchoringController,
 * which places it on a fighter; each call is handed on to one of the two.
 */
namespace Corvel.Common.Effects;

/// <summary>A passing effect that stands on a fighter.</summary>
public sealed class AnchoredVfxController : Component
{
    [Setting] VfxController _vfxController = null!;
    [Setting] AnchoringController _anchoringController = null!;

    public float EffectLifeTime => _vfxController.EffectLifeTime;

    public void Init(Action? onEnd) => _vfxController.Init(onEnd);

    public void SetSortingLayers(string layer, bool renderOnTop) => _vfxController.SetSortingLayers(layer, renderOnTop);

    public void AnchorToEntity(IEntityStructure entityStructure, bool attachTransformToAnchor) =>
        _anchoringController.AnchorToEntity(entityStructure, attachTransformToAnchor);

    protected override void OnWake()
    {
        // Only a part that no setting has filled is looked up here.
        _vfxController ??= Get<VfxController>()!;
        _anchoringController ??= Get<AnchoringController>()!;
    }
}
