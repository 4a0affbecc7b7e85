/*
 * Runs the shared sequence for effects that strike gems, while subclasses supply the change itself
 * through the two ChangeAsync overloads. AnimateAsync queues one StrikeAsync per gem, in the order
 * of GemSweep, and then a step for the source that waits until the strikes are counted as landed.
 * StrikeAsync finds out what kind of source it has and picks the overload to match. The
 * constructor's effect is the only one a subclass accepts.
 */
namespace Corvel.Battle.Ability.Animation;

using System.Numerics;

/// <summary>Changes gems by something that flies to them from whoever does it. Relics have no place on the screen and send nothing.</summary>
public abstract class GemStrikeAnimator(EffectId effect) : EffectAnimator<GemChangeResult>
{
    [Inject] readonly IReadOnlyBattleModel _battleModel = null!;
    [Inject] readonly BattleVfxManager _battleVfxManager = null!;
    [Inject] readonly ICharacterProvider _characterProvider = null!;
    [Setting] float _preAnimationDelaySec = 0.05f;
    [Setting] float _sourceWaitTimeoutSec = 4;

    /// <summary>The source does nothing else until all its missiles have landed.</summary>
    protected override Task AnimateAsync(GemChangeResult result, float delayMultiplier, CancellationToken cancelToken)
    {
        result.ThrowIfNot(effect, GetType().Name);
        var gems = GemSweep.InOrder(result);
        // The steps of one call share this counter; another call gets its own, so overlapping
        // effects don't mix their counts.
        var landed = 0;
        foreach (var (index, gem) in gems.Index())
        {
            Queue(gem.LocalId!, async () =>
            {
                await StrikeAsync(gem, index, result.SourceId!, delayMultiplier, cancelToken);
                // Counted only after the change has finished. A strike that throws or is cancelled
                // isn't counted, and the source then waits until its timeout.
                landed++;
            }, cancelToken);
        }
        // The timeout, 4 seconds by default, keeps a missing strike from blocking the source's
        // queue for good. With no gems the condition holds from the start.
        return Queue(
            result.SourceId!, () => AsyncUtilities.TryWaitForConditionAsync(() => landed == gems.Count, cancelToken, _sourceWaitTimeoutSec), cancelToken);
    }

    protected override string ToString(GemChangeResult result) => result.Describe(GetType().Name);

    protected async Task StrikeAsync(Gem gem, int index, string sourceId, float delayMultiplier, CancellationToken cancelToken)
    {
        // With the default 0.05 and multiplier 1, the first gem is struck at once and the fifth,
        // index 4, after 0.2 seconds.
        await AsyncUtilities.WaitForSecondsAsync(index * _preAnimationDelaySec * delayMultiplier, cancelToken);
        // The source is looked up after the delay, so the strike leaves from where it stands by
        // then.
        if (Stage.Enemies.TryGetEnemy(sourceId, out var enemy))
            await ChangeAsync(gem, enemy.EnemyModel.Faction, enemy.EnemyCenter.WorldPosition, cancelToken);
        else if (Stage.Team.TryGetCharacter(sourceId, out var character))
        {
            await ChangeAsync(gem, character.CharacterModel.Faction, character.Owner.WorldPosition, cancelToken);
            // The gem is searched for again after the change, and the hero's own effect is left
            // out when it can't be found.
            if (Stage.Gems.FindGem(gem) is { } changed)
                _battleVfxManager.TrySpawnCharacterSpecificGemActivationEffect(_characterProvider.GetArtAssetId(character.CharacterModel.Id), changed);
        }
        else if (_battleModel.EnvironmentAbilities.HasEnvironmentAbilityOwnerWithLocalId(sourceId))
            await ChangeAsync(gem, cancelToken);
        else
            throw new InvalidOperationException($"Nobody on the board has the id {sourceId}, so that {GetType().Name} cannot show where {effect} comes from.");
    }

    /// <summary>
    /// For enemies and characters, which have a colour and a place to strike from.
    /// </summary>
    protected abstract Task ChangeAsync(Gem resultingGem, FactionColor sourceColor, Vector3 sourcePosition, CancellationToken cancelToken);

    /// <summary>
    /// For environment abilities, which have neither.
    /// </summary>
    protected abstract Task ChangeAsync(Gem resultingGem, CancellationToken cancelToken);
}
