/*
 * Combines a faction-coloured effect, an anchor on the struck fighter and the picture of the gem.
 * Init hands each its share, and the end callback goes to the coloured effect.
 */
namespace Corvel.Battle.Effects;

using System.Numerics;

/// <summary>Shows a special gem once more on the fighter that its ability strikes.</summary>
public sealed class GemAbilityImpactVfxController : Component, INotifyInjection
{
    [Inject] IocContainer _iocContainer = null!;

    [Setting] FactionColorVfxController _factionColorVfxController = null!;
    [Setting] AnchoringController _anchoringController = null!;
    [Setting] GemVisuals _gemVisuals = null!;

    /// <summary>
    /// Hands the container on, so that the gem visuals are injected as soon as this component is.
    /// </summary>
    public void OnDependencyInjectionCompleted() => _iocContainer.Inject(_gemVisuals);

    public void Init(Gem gem, IEntityStructure entityStructure, Action onVfxEnd)
    {
        _factionColorVfxController.Init(onVfxEnd, gem.Faction);
        _anchoringController.AnchorToEntity(entityStructure, attachTransformToAnchor: false);
        _gemVisuals.Init(gem, Vector3.One);
        _gemVisuals.EnablePassiveVisualsIfNecessary();
    }

    public void SetSortingLayers(string layer, bool renderOnTop) => _factionColorVfxController.SetSortingLayers(layer, renderOnTop);

    protected override void OnWake()
    {
        // Only empty settings are looked up here; the gem visuals have no such fallback and must
        // be set.
        _factionColorVfxController ??= Get<FactionColorVfxController>()!;
        _anchoringController ??= Get<AnchoringController>()!;
    }
}
