/*
 * Plays an effect mesh between two points, and colours it by handing its material instance to the
 * first gradient controller.
 */
namespace Corvel.Battle.Effects;

using System.Numerics;

/// <summary>A strike in the colour of a faction.</summary>
public sealed class FactionGradientEffectMesh : EffectMesh
{
    [Setting] List<FactionGradientController> _gradientControllers = [];

    public void InitWithColor(
        FactionColor color, Vector3 sourcePosition, Vector3 targetPosition, Action? onProjectileHit, Action? onEnd, float attackDuration)
    {
        // Null and empty lists are both refused before Init starts anything, because SetColor
        // reads index 0.
        if (_gradientControllers is not [_, ..]) throw new ArgumentNullException(nameof(_gradientControllers));
        Init(sourcePosition, targetPosition, onProjectileHit, onEnd, attackDuration);
        SetColor(color);
    }

    public void SetColor(FactionColor color) => _gradientControllers[0].SetColor(color, MaterialInstance);
}
