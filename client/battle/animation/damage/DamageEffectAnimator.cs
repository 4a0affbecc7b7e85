/*
 * Plays an attack as two entries that meet at a gate: one in the queue of the receiver, which
 * waits, and one in the queue of the origin, which opens the gate. Both are queued at once, so the
 * player of the orders doesn't wait for the blow. After the hit the receiver's queue rests for a
 * time that depends on who hit whom.
 */
namespace Corvel.Battle.Ability.Animation;

/// <summary>
/// Shows a blow. The one who suffers it waits until the one who deals it has come that far; several targets of one ability are
/// hit one shortly after the other.
/// </summary>
public sealed class DamageEffectAnimator : EffectAnimator<EntityAttackResult>
{
    const float EnemyToEnemyDelaySec = 1;

    [Inject] readonly BattleVfxManager _battleVfxManager = null!;
    [Setting] float _postNonProjectileDamageDelaySec = 0.15f;
    [Setting] float _postProjectileDamageDelaySec = 0.1f;
    [Setting] float _preProjectileDamageSourceDelaySec = 0.1f;

    protected override Task AnimateAsync(EntityAttackResult attack, float delayMultiplier, CancellationToken cancelToken)
    {
        var gate = new Gate();
        // The receiver's place is taken now, so whatever is queued for it later comes after this
        // hit, even while the gate is still shut.
        Queue(attack.ReceiverId, () => HitAsync(attack, gate, delayMultiplier, cancelToken), cancelToken);
        return Queue(attack.OriginId, () => StrikeAsync(attack, gate, cancelToken), cancelToken);
    }

    async Task StrikeAsync(EntityAttackResult attack, Gate gate, CancellationToken cancelToken)
    {
        // The first target is hit without delay. Each further one holds the origin's queue for 0.1
        // s by default, which spaces out the blows; the multiplier doesn't shorten this.
        var delay = attack.IsFirstDamageTarget ? 0 : _preProjectileDamageSourceDelaySec;
        await AsyncUtilities.WaitForSecondsAsync(delay, cancelToken);
        gate.Open();
    }

    async Task HitAsync(EntityAttackResult attack, Gate gate, float delayMultiplier, CancellationToken cancelToken)
    {
        await gate.WaitAsync(cancelToken);
        // A multiplier below 1 marks a reaction. With the defaults and 0.5, a hero's reaction on
        // an enemy rests 0.1 * 0.5 = 0.05 s; at 1 it rests 0.15 s.
        var pause = await ShowAsync(attack, isReaction: delayMultiplier < 1, cancelToken);
        await AsyncUtilities.WaitForSecondsAsync(pause * delayMultiplier, cancelToken);
    }

    /// <returns>How long the one who was hit does nothing else, in seconds.</returns>
    async Task<float> ShowAsync(EntityAttackResult attack, bool isReaction, CancellationToken cancelToken)
    {
        if (Stage.Team.TryGetCharacter(attack.ReceiverId, out var victim))
        {
            // Not awaited: the queue of the one hit goes on after the short pause, even if the
            // view is still busy with the attack.
            victim.ReceiveAttackAsync(attack).Forget();
            return _postProjectileDamageDelaySec;
        }
        if (Stage.Enemies.TryGetEnemy(attack.ReceiverId, out var enemy))
        {
            if (Stage.Team.TryGetCharacter(attack.OriginId, out var hero))
            {
                // The projectile has to arrive before the enemy shows the hit, so its flight is
                // awaited here.
                if (isReaction)
                    await _battleVfxManager.SpawnAttackProjectileVfx(hero.Owner, enemy.Owner).WaitAsync(cancelToken);
                enemy.ReceiveAttackFromCharacter(attack);
                return isReaction ? _postProjectileDamageDelaySec : _postNonProjectileDamageDelaySec;
            }
            if (Stage.Enemies.HasEnemyWithLocalId(attack.OriginId))
            {
                enemy.ReceiveAttackFromEnemy(attack);
                return EnemyToEnemyDelaySec;
            }
        }
        throw new InvalidOperationException($"Entity attack result wasn't recognized {attack}");
    }
}
