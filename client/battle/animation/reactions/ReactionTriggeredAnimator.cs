/*
 * Plays a reaction in the queue of the entity that answers. ReactAsync tries the possible owners
 * of the id in turn: environment abilities, characters, enemies, then gems. The first match
 * decides how long the queue is held.
 */
namespace Corvel.Battle.Ability.Animation;

/// <summary>Shows who answers a trigger: a hero, an enemy or the ability of a gem. Relics answer unseen.</summary>
public sealed class ReactionTriggeredAnimator : EffectAnimator<string, TriggerId, SlotId>
{
    [Inject] readonly IReadOnlyBattleModel _battleModel = null!;
    [Setting] float _postCharacterAnimationDelay = 0.5f;

    protected override Task AnimateAsync(string entityLocalId, TriggerId trigger, SlotId slot, float delayMultiplier, CancellationToken cancelToken) =>
        Queue(entityLocalId, () => ReactAsync(entityLocalId, trigger, slot, delayMultiplier, cancelToken), cancelToken);

    async Task ReactAsync(string entityLocalId, TriggerId trigger, SlotId slot, float delayMultiplier, CancellationToken cancelToken)
    {
        // Has to come before the other lookups, or an id known only here would run through to the
        // exception.
        if (_battleModel.EnvironmentAbilities.HasEnvironmentAbilityOwnerWithLocalId(entityLocalId)) return;
        if (Stage.Team.TryGetCharacter(entityLocalId, out var character))
        {
            // The reaction isn't awaited; the queue moves on after the fixed pause, 0.5 seconds at
            // multiplier 1, whether or not it has ended.
            character.TriggerReactionAsync(slot, cancelToken).Forget();
            await AsyncUtilities.WaitForSecondsAsync(_postCharacterAnimationDelay * delayMultiplier, cancelToken);
        }
        else if (Stage.Enemies.TryGetEnemy(entityLocalId, out var enemy))
        {
            // An enemy, unlike a character, finishes its current animation first and holds its
            // queue until the reaction is over.
            await enemy.WaitCurrentAnimationFinishedAsync(cancelToken);
            await enemy.TriggerReactionAsync(slot, cancelToken);
        }
        else if (!await Stage.GemProjectiles.TryAnimateGemAbilityOwnerReactionAsync(entityLocalId)
            && !await Stage.Gems.TryAnimateGemAbilityOwnerReactionAsync(entityLocalId, cancelToken))
        {
            // Reached only when both gem lookups fail. Gem projectiles are asked first, and the
            // board only if they don't have the id.
            throw new InvalidOperationException($"Tried to animate reaction trigger {trigger} with invalid entity id {entityLocalId}");
        }
    }
}
