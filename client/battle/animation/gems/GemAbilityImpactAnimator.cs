/*
 * Plays the impact of a gem's ability in the queue of the character or enemy it hits. AnimateAsync
 * decides from the stored timestamps whether the receipt repeats a recent one, and queues either a
 * pause or HitAsync. HitAsync looks for the target in the team first, then among the enemies, and
 * throws when neither has it.
 */
namespace Corvel.Battle.Ability.Animation;

/// <summary>Shows whom the ability of a gem hits. A quick series of hits is shown once, then only as short pauses.</summary>
public sealed class GemAbilityImpactAnimator : EffectAnimator<GemAbilityImpactReceipt>
{
    readonly TimestampDictionary _previousImpactTimestamps = new();
    [Inject] readonly BattleVfxManager _battleVfxManager = null!;
    [Setting] bool _enableProjectileVfx = false;
    [Setting] float _playRepeatGemImpactThresholdSec = 0.75f;
    [Setting] float _repeatGemImpactDelaySec = 0.25f;
    [Setting] float _preEnemyImpactDelaySec = 0.5f;
    [Setting] float _postEnemyImpactDelaySec = 0.75f;

    protected override Task AnimateAsync(GemAbilityImpactReceipt receipt, float delayMultiplier, CancellationToken cancelToken)
    {
        // This is settled when the receipt arrives, not when its step runs, so time spent waiting
        // in the queue doesn't count. The key joins target and ability: the same ability on
        // another target is no repeat.
        var isRepeated = _previousImpactTimestamps.IsRepeated(
            $"{receipt.TargetEntityId}-{receipt.Gem.GemAbilityOwner!.Id}", _playRepeatGemImpactThresholdSec);
        // A repeat still takes a step, 0.25 seconds by default at multiplier 1. The pauses of a
        // full hit aren't scaled.
        return Queue(receipt.TargetEntityId, () => isRepeated
            ? AsyncUtilities.WaitForSecondsAsync(_repeatGemImpactDelaySec * delayMultiplier, cancelToken)
            : HitAsync(receipt, cancelToken), cancelToken);
    }

    async Task HitAsync(GemAbilityImpactReceipt receipt, CancellationToken cancelToken)
    {
        if (Stage.Team.TryGetCharacter(receipt.TargetEntityId, out var character))
        {
            if (_enableProjectileVfx)
                await _battleVfxManager.SpawnAbilityGemCharacterReactionProjectileVfx(
                    receipt.Gem.Faction, Stage.Gems.Grid.GetTilePositionWorld(receipt.GemIndex), character.Owner.WorldPosition);
            await character.AnimateGemReactionImpactAsync(receipt.Gem, cancelToken);
            return;
        }
        if (!Stage.Enemies.TryGetEnemy(receipt.TargetEntityId, out var enemy))
            throw new InvalidOperationException($"{nameof(GemAbilityImpactReceipt)} wasn't recognized {receipt}");

        // A dead enemy is skipped without an error, unlike an unknown id.
        if (!enemy.IsAlive) return;
        await AsyncUtilities.WaitForSecondsAsync(_preEnemyImpactDelaySec, cancelToken);
        // Asked again because the enemy may have died during the pause.
        if (!enemy.IsAlive) return;
        // The enemy is given a new gem, made from the faction and the id of the ability's owner,
        // not the one in the receipt.
        enemy.AnimateGemReactionImpact(new Gem(receipt.Gem.Faction).CopyAsNewAbilityOwner(receipt.Gem.GemAbilityOwner!.Id));
        await AsyncUtilities.WaitForSecondsAsync(_postEnemyImpactDelaySec, cancelToken);
    }
}
