/*
 * Puts three kinds of entries into the entities' queues: the source raises its thorns, each target
 * waits at a common gate, and the source then opens it. Each target afterwards plays its own
 * projectile and damage in its own queue, beside the others. The position of the source is taken
 * when the order is played and serves later if the source can't be found any more.
 */
namespace Corvel.Battle.Ability.Animation;

using System.Numerics;

/// <summary>Shows how somebody's thorns hit all attackers back: first the thorns rise, then all blows leave together.</summary>
public sealed class ThornsDamageAnimator : EffectAnimator<ThornsDamageResult>
{
    [Inject] readonly BattleVfxManager _battleVfxManager = null!;
    [Setting] float _waitAfterActivationSec = 0.25f;
    [Setting] float _waitBeforeProjectileSec = 0;
    [Setting] float _waitAfterProjectileSec = 0.1f;

    protected override Task AnimateAsync(ThornsDamageResult result, float delayMultiplier, CancellationToken cancelToken)
    {
        // One gate serves all targets, so a single opening releases them together.
        var gate = new Gate();
        // An enemy may be gone when its thorns fly: they leave from where it stood.
        var origin = FindPosition(result.SourceId) ?? Vector3.Zero;
        Queue(result.SourceId, () => ActivateAsync(result, delayMultiplier, cancelToken), cancelToken);
        foreach (var damage in result.ThornsDamages)
            Queue(damage.EntityId, () => HitBackAsync(result.SourceId, origin, damage, gate, delayMultiplier, cancelToken), cancelToken);
        // A separate entry behind the activation in the same queue, so the gate opens after the
        // thorns have risen and their pause is over.
        return Queue(result.SourceId, () =>
        {
            gate.Open();
            return Task.CompletedTask;
        }, cancelToken);
    }

    Task ActivateAsync(ThornsDamageResult result, float delayMultiplier, CancellationToken cancelToken)
    {
        if (Stage.Team.TryGetCharacter(result.SourceId, out var character)) character.AnimateThornsActivation();
        else if (Stage.Enemies.TryGetEnemy(result.SourceId, out var enemy)) enemy.AnimateThornsActivation(result.TriggeredByGems);
        else throw new InvalidOperationException(
            $"Source entity for ThornsDamageResult from {result.SourceId} to {result.ThornsDamages.Count} targets wasn't found");
        return AsyncUtilities.WaitForSecondsAsync(_waitAfterActivationSec * delayMultiplier, cancelToken);
    }

    async Task HitBackAsync(
        string sourceId, Vector3 origin, TrueDamageHistory damage, Gate gate, float delayMultiplier, CancellationToken cancelToken)
    {
        await gate.WaitAsync(cancelToken);
        if (Stage.Team.TryGetCharacter(damage.EntityId, out var character))
        {
            // Prefers where the source stands now; the position taken earlier is used when the
            // lookup gives null.
            await FlyAsync(FindPosition(sourceId) ?? origin, character.Owner.WorldPosition, delayMultiplier, cancelToken);
            await character.ReceiveThornsDamageAsync(damage);
            return;
        }
        if (!Stage.Enemies.TryGetEnemy(damage.EntityId, out var enemy))
            throw new InvalidOperationException($"Target entity for ThornsDamageResult from {sourceId} to {damage.EntityId} wasn't found");

        // A projectile flies at an enemy when the source is a character. Otherwise the enemy shows
        // the damage with no flight before it.
        if (Stage.Team.TryGetCharacter(sourceId, out var owner))
            await FlyAsync(owner.Owner.WorldPosition, enemy.Owner.WorldPosition, delayMultiplier, cancelToken);
        // The enemy reports its end through a callback, which this flag turns into something to
        // await. If the callback comes during the call, the wait finds the flag already set.
        var hasEnded = false;
        enemy.ReceiveThornsDamage(damage, () => hasEnded = true);
        await AsyncUtilities.WaitForConditionAsync(() => hasEnded, cancelToken);
    }

    async Task FlyAsync(Vector3 from, Vector3 to, float delayMultiplier, CancellationToken cancelToken)
    {
        // With the defaults and a multiplier of 0.5 this waits 0 s, then for the flight, then 0.1
        // * 0.5 = 0.05 s before the target shows its damage.
        await AsyncUtilities.WaitForSecondsAsync(_waitBeforeProjectileSec * delayMultiplier, cancelToken);
        await _battleVfxManager.SpawnAttackProjectileVfx(from, to);
        await AsyncUtilities.WaitForSecondsAsync(_waitAfterProjectileSec * delayMultiplier, cancelToken);
    }

    /// <summary>
    /// Null means that neither side knows the id, which leaves the choice of a fallback to the
    /// caller.
    /// </summary>
    Vector3? FindPosition(string entityId) =>
        Stage.Enemies.TryGetEnemy(entityId, out var enemy) ? enemy.Owner.WorldPosition
        : Stage.Team.TryGetCharacter(entityId, out var character) ? character.Owner.WorldPosition
        : null;
}
