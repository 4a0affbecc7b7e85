namespace Corvel.Common;

/// <summary>The mist around an enemy that is possessed.</summary>
public sealed class HollowedEnemyEffectsController : Component
{
    [Setting] List<VfxController> _hollowedEffects = [];

    public void SetSortingLayers(string layer)
    {
        foreach (var effect in _hollowedEffects) effect.SetSortingLayers(layer, renderOnTop: false);
    }

    /// <summary>In a dialogue the figure may be mirrored; its mist is not.</summary>
    public void InitForDialog()
    {
        if (Owner.WorldScale.X < 0) CounteractNegativeParentScale();
    }

    public void CounteractNegativeParentScale()
    {
        foreach (var effect in _hollowedEffects)
        {
            var scale = effect.Owner.LocalScale;
            effect.Owner.LocalScale = scale with { X = -scale.X };
        }
    }
}
