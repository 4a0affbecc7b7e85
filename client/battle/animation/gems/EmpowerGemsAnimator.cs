/*
 * Empowers gems on the board; GemStrikeAnimator sets the timing and picks the overload by the kind
 * of source.
 */
namespace Corvel.Battle.Ability.Animation;

using System.Numerics;

public sealed class EmpowerGemsAnimator() : GemStrikeAnimator(EffectId.EmpowerGem)
{
    protected override Task ChangeAsync(Gem resultingGem, FactionColor sourceColor, Vector3 sourcePosition, CancellationToken cancelToken) =>
        Stage.Gems.EmpowerGemAsync(resultingGem, sourceColor, sourcePosition, cancelToken);

    /// <summary>
    /// Taken for environment abilities, which give no colour or position.
    /// </summary>
    protected override Task ChangeAsync(Gem resultingGem, CancellationToken cancelToken) => Stage.Gems.EmpowerGemAsync(resultingGem, cancelToken);
}
