/*
 * Shows poison damage in the queue of the one who suffers it, followed by a short pause that the
 * multiplier scales.
 */
namespace Corvel.Battle.Ability.Animation;

public sealed class PoisonDamageEffectAnimator : EffectAnimator<PoisonDamageResult>
{
    [Setting] float _outroDelaySec = 0.1f;

    protected override Task AnimateAsync(PoisonDamageResult result, float multiplier, CancellationToken cancelToken) =>
        Queue(result.ReceiverId, () => PoisonAsync(result, multiplier, cancelToken), cancelToken);

    async Task PoisonAsync(PoisonDamageResult result, float multiplier, CancellationToken cancelToken)
    {
        // The views get just the damage history from the result. A character's reaction is awaited
        // before the pause, whereas an enemy's is started and the pause begins right away.
        if (Stage.Team.TryGetCharacter(result.ReceiverId, out var character)) await character.ReceivePoisonDamageAsync(result.TrueDamageHistory);
        else if (Stage.Enemies.TryGetEnemy(result.ReceiverId, out var enemy)) enemy.ReceivePoisonDamage(result.TrueDamageHistory);
        else throw new InvalidOperationException($"Entity with id {result.ReceiverId} wasn't found");
        await AsyncUtilities.WaitForSecondsAsync(_outroDelaySec * multiplier, cancelToken);
    }
}
