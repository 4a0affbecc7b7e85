/*
 * Starts the healing of a turn in the entity's queue and keeps that queue busy for a fixed pause,
 * not for as long as the healing takes.
 */
namespace Corvel.Battle.Ability.Animation;

/// <summary>Shows the healing of each turn. The health still rises while the turn goes on.</summary>
public sealed class RegenAnimator : EffectAnimator<RegenHistory>
{
    [Setting] float _animationWaitDurationSec = 0.3f;

    protected override Task AnimateAsync(RegenHistory history, float multiplier, CancellationToken cancelToken) =>
        Queue(history.HealingHistory.EntityId, () => HealAsync(history, multiplier, cancelToken), cancelToken);

    Task HealAsync(RegenHistory history, float multiplier, CancellationToken cancelToken)
    {
        var entityId = history.HealingHistory.EntityId;
        // Awaiting this would hold the character's queue until the health has risen. As it is, the
        // next entry may begin after 0.3 s by default, times the multiplier.
        if (Stage.Team.TryGetCharacter(entityId, out var character)) character.ReceiveHealingAsync(history).Forget();
        else if (Stage.Enemies.TryGetEnemy(entityId, out var enemy)) enemy.ReceiveHealing(history);
        else throw new InvalidOperationException($"Entity healing history wasn't recognized {history}");
        return AsyncUtilities.WaitForSecondsAsync(_animationWaitDurationSec * multiplier, cancelToken);
    }
}
