namespace Corvel.Battle.Ability.Animation;

/// <summary>Sends an enemy's blow flying to the portrait that it will hit, as soon as the enemy has drawn back.</summary>
public sealed class EnemyToCharacterEffectTargetedAnimator : EffectAnimator<EnemyToCharacterEffectTargetedReceipt>
{
    [Inject] readonly BattleVfxManager _battleVfxManager = null!;
    [Setting] float _preProjectileSourceDelaySec = 0.1f;

    protected override Task AnimateAsync(EnemyToCharacterEffectTargetedReceipt receipt, float delayMultiplier, CancellationToken cancelToken)
    {
        var gate = new Gate();
        Queue(receipt.TargetEntityId, async () =>
        {
            await gate.WaitAsync(cancelToken);
            // An enemy that has fallen since then sends nothing.
            if (Stage.Enemies.TryGetEnemy(receipt.SourceEntityId, out var enemy))
                await _battleVfxManager.SpawnAttackProjectileVfx(enemy.Owner, Stage.Team.LocateCharacter(receipt.TargetEntityId).Owner);
        }, cancelToken);
        return Queue(receipt.SourceEntityId, async () =>
        {
            await AsyncUtilities.WaitForSecondsAsync(_preProjectileSourceDelaySec, cancelToken);
            gate.Open();
        }, cancelToken);
    }
}
