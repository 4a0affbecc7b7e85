/*
 * Gives the animators of added and merged effects their common course: wait, let the given action
 * change the view, wait again, all in the owner's queue. The subclass supplies one action for a
 * character and one for an enemy.
 */
namespace Corvel.Battle.Ability.Animation;

/// <summary>Shows effects that stay on somebody for some turns, when they come or grow.</summary>
public abstract class TemporaryEffectAnimator : EffectAnimator<TemporaryEffectDisplayReceipt>
{
    [Setting] float _inDelaySec = 0;
    [Setting] float _outDelaySec = 0.1f;
    [Setting] float _reactionInDelaySec = 0;
    [Setting] float _reactionOutDelaySec = 0.05f;

    protected Task ShowAsync(
        TemporaryEffectDisplayReceipt receipt, float delayMultiplier, Action<CharacterHud> onCharacter, Action<CombatEnemy> onEnemy,
        CancellationToken cancelToken)
    {
        // The multiplier picks a pair of pauses and doesn't scale them: by default 1 gives 0 and
        // 0.1 s, while 0.8 gives 0 and 0.05 s.
        var (before, after) = delayMultiplier == 1 ? (_inDelaySec, _outDelaySec) : (_reactionInDelaySec, _reactionOutDelaySec);
        return Queue(receipt.OwnerLocalId, async () =>
        {
            if (Stage.Team.TryGetCharacter(receipt.OwnerLocalId, out var character))
            {
                await AsyncUtilities.WaitForSecondsAsync(before, cancelToken);
                onCharacter(character);
            }
            else if (Stage.Enemies.TryGetEnemy(receipt.OwnerLocalId, out var enemy))
            {
                // A dead enemy shows nothing, and the return skips the closing pause too.
                if (!enemy.IsAlive) return;
                await AsyncUtilities.WaitForSecondsAsync(before, cancelToken);
                // Asked again because the enemy may have died during the wait.
                if (!enemy.IsAlive) return;
                onEnemy(enemy);
            }
            else throw new InvalidOperationException($"Entity with id {receipt.OwnerLocalId} wasn't found");
            await AsyncUtilities.WaitForSecondsAsync(after, cancelToken);
        }, cancelToken);
    }

    /// <summary>
    /// Owner and effect together make the key, so the same effect on two entities isn't taken for a
    /// repeat.
    /// </summary>
    protected static string KeyOf(TemporaryEffectDisplayReceipt receipt) => $"{receipt.OwnerLocalId}-{receipt.TemporaryEffectId}";
}
