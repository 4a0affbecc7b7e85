namespace Corvel.States;

using Corvel.Battle;
using Corvel.Extensions;
using Corvel.UI;
using Orlend.Sdk.Audio;
using Orlend.Sdk.Ioc;
using Orlend.Sdk.StateManagement.Dravo;

/// <summary>The menu of a halted battle.</summary>
public sealed class PausePopupController : PopupController
{
    [Inject] AudioManager _audioManager = null!;

    public void HandleToggleMusic(ToggleMusicClientCommand command) => SoundSettingsHelper.ToggleMusic(_audioManager);

    public void HandleToggleSfx(ToggleSfxClientCommand command) => SoundSettingsHelper.ToggleSfx(_audioManager);

    public void HandleFleeBattle(FleeBattleClientCommand command)
    {
        SceneObjectExtensions.GetSceneByName("Combat").Roots.ToArray().GetComponentInChildren<TurnOperationsClient>()!.ExecuteBattleFleeCommand();
        ClosePopup(true);
    }
}
