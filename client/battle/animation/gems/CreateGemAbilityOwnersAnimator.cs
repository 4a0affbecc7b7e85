/*
 * Replaces the usual strike sequence of GemStrikeAnimator with one that is tied to the source's
 * turn. Each gem's step waits at a shared gate, and the source's step opens it when its queue gets
 * that far. StrikeAsync then does the staggered change as for other strikes.
 */
namespace Corvel.Battle.Ability.Animation;

using System.Numerics;

/// <summary>Puts abilities into gems. They wait for the one who does it; he does not wait for them.</summary>
public sealed class CreateGemAbilityOwnersAnimator() : GemStrikeAnimator(EffectId.CreateGemAbilityOwner)
{
    protected override Task AnimateAsync(GemChangeResult result, float delayMultiplier, CancellationToken cancelToken)
    {
        result.ThrowIfNot(EffectId.CreateGemAbilityOwner, nameof(CreateGemAbilityOwnersAnimator));
        var gate = new Gate();
        foreach (var (index, gem) in GemSweep.InOrder(result).Index())
        {
            Queue(gem.LocalId!, async () =>
            {
                // The stagger starts counting only after the gate, so the gems keep their spacing
                // however long the source was busy.
                await gate.WaitAsync(cancelToken);
                await StrikeAsync(gem, index, result.SourceId!, delayMultiplier, cancelToken);
            }, cancelToken);
        }
        // The source's step ends as soon as the gate is open, so the returned task doesn't cover
        // the strikes.
        return Queue(result.SourceId!, () =>
        {
            gate.Open();
            return Task.CompletedTask;
        }, cancelToken);
    }

    protected override Task ChangeAsync(Gem resultingGem, FactionColor sourceColor, Vector3 sourcePosition, CancellationToken cancelToken) =>
        Stage.Gems.CreateGemAbilityOwnerAsync(resultingGem, sourceColor, sourcePosition, cancelToken);

    protected override Task ChangeAsync(Gem resultingGem, CancellationToken cancelToken) => Stage.Gems.CreateGemAbilityOwnerAsync(resultingGem, cancelToken);
}
