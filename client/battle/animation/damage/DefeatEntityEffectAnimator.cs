/*
 * Shows a defeat in the receiver's own queue, then holds that queue for a short pause, so that
 * what follows for the same entity comes after it.
 */
namespace Corvel.Battle.Ability.Animation;

/// <summary>Shows that an ability ends somebody outright.</summary>
public sealed class DefeatEntityEffectAnimator : EffectAnimator<DefeatEntityReceipt>
{
    [Setting] float _outDelaySec = 0.1f;

    protected override Task AnimateAsync(DefeatEntityReceipt receipt, float multiplier, CancellationToken cancelToken) =>
        Queue(receipt.ReceiverId, () => DefeatAsync(receipt, multiplier, cancelToken), cancelToken);

    async Task DefeatAsync(DefeatEntityReceipt receipt, float multiplier, CancellationToken cancelToken)
    {
        // For a character the defeat is awaited to its end before the pause begins. For an enemy
        // it is merely started, so the pause runs from its start. An id that neither side knows
        // throws.
        if (Stage.Team.TryGetCharacter(receipt.ReceiverId, out var character)) await character.ReceiveDefeatEntityAsync();
        else if (Stage.Enemies.TryGetEnemy(receipt.ReceiverId, out var enemy)) enemy.ReceiveDefeatEntity();
        else throw new InvalidOperationException($"Entity defeat receipt wasn't recognized {receipt}");
        await AsyncUtilities.WaitForSecondsAsync(_outDelaySec * multiplier, cancelToken);
    }
}
