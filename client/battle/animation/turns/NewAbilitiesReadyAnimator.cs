/*
 * Sets one flag per slot on a shared animator, plays it once and clears the flags again. While it
 * plays, the animation calls back with a portrait's index, and the team raises or lowers that
 * portrait.
 */
namespace Corvel.Battle.Ability.Animation;

/// <summary>Lets the portraits whose abilities have just become ready rise one after the other.</summary>
public sealed class NewAbilitiesReadyAnimator : EffectAnimator
{
    const int Slots = 5;

    [Setting] AbilityReadyAnimatorWithCallbacks _showAbilityReady = null!;

    protected override async Task AnimateAsync(float animationSpeedMultiplier, CancellationToken cancelToken)
    {
        var characters = Stage.Team.GetAllCharactersList();
        if (!characters.Any(character => character.IsAbilityReadyNotAnimatedYet)) return;
        // Slots beyond the team are set to false: with three characters, indexes 3 and 4 never
        // reach the list.
        for (var i = 0; i < Slots; i++) Mark(i, i < characters.Count && characters[i].IsAbilityReadyNotAnimatedYet);
        _showAbilityReady.OnAnimateCharacterPortraitUpEvent = index => Stage.Team.AnimateAbilityReadyAnnouncement(index, up: true);
        _showAbilityReady.OnAnimateCharacterPortraitDownEvent = index => Stage.Team.AnimateAbilityReadyAnnouncement(index, up: false);
        await _showAbilityReady.ShowAsync(cancelToken);
        // Cleared only after the animation has ended, since it needs the flags while it runs.
        for (var i = 0; i < Slots; i++) Mark(i, false);
    }

    /// <summary>The animation counts the portraits from 1.</summary>
    void Mark(int index, bool isReady) => _showAbilityReady.SetBool($"Target_{index + 1}", isReady);
}
