/*
 * Handles the buttons of the pause menu: music and effects are switched through the shared sound
 * settings, and fleeing is passed to the battle.
 */
namespace Corvel.States;

/// <summary>The menu of a halted battle.</summary>
public sealed class PausePopupController : PopupController
{
    [Inject] AudioManager _audioManager = null!;

    public void HandleToggleMusic(ToggleMusicClientCommand command) => SoundSettingsHelper.ToggleMusic(_audioManager);

    public void HandleToggleSfx(ToggleSfxClientCommand command) => SoundSettingsHelper.ToggleSfx(_audioManager);

    public void HandleFleeBattle(FleeBattleClientCommand command)
    {
        // Needs the combat scene loaded with a TurnOperationsClient in it; the menu closes only
        // after the command has been given.
        SceneObjectExtensions.GetSceneByName("Combat").Roots.ToArray().GetComponentInChildren<TurnOperationsClient>()!.ExecuteBattleFleeCommand();
        ClosePopup(true);
    }
}
