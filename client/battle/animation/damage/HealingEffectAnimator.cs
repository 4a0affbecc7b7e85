/*
 * Shows healing in the queue of the one healed and then pauses that queue, while other entities go
 * on.
 */
namespace Corvel.Battle.Ability.Animation;

public sealed class HealingEffectAnimator : EffectAnimator<HealingHistory>
{
    [Setting] float _animationWaitDurationSec = 0.3f;

    protected override Task AnimateAsync(HealingHistory history, float multiplier, CancellationToken cancelToken) =>
        Queue(history.EntityId, () => HealAsync(history, multiplier, cancelToken), cancelToken);

    async Task HealAsync(HealingHistory history, float multiplier, CancellationToken cancelToken)
    {
        // A character's healing is awaited, so the pause comes on top of it; an enemy's call
        // returns at once. With the default 0.3 s and a multiplier of 0.5 the pause is 0.15 s.
        if (Stage.Team.TryGetCharacter(history.EntityId, out var character)) await character.ReceiveHealingAsync(history);
        else if (Stage.Enemies.TryGetEnemy(history.EntityId, out var enemy)) enemy.ReceiveHealing(history);
        else throw new InvalidOperationException($"Entity healing history wasn't recognized {history}");
        await AsyncUtilities.WaitForSecondsAsync(_animationWaitDurationSec * multiplier, cancelToken);
    }
}
