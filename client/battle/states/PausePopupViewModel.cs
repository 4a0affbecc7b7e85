/*
 * Gives the pause menu its values. The game mode is read once, when the model is made, while the
 * two sound switches ask SoundSettingsHelper at each read and so follow later changes.
 */
namespace Corvel.States;

using System.Globalization;

/// <summary>What the pause menu shows.</summary>
public sealed class PausePopupViewModel(PlayerModel player) : IViewModel
{
    readonly GameplayMode _currentGameMode = player.CurrentMission.GameplayMode;

    /// <summary>For players who ask for help.</summary>
    public string PlayerHash { get; } = player.PlayerDetails.PlayerIdHash.ToString(CultureInfo.InvariantCulture);

    public bool MusicEnabled => SoundSettingsHelper.MusicEnabled;

    public bool SfxEnabled => SoundSettingsHelper.SfxEnabled;

    public bool IsClubBossMode => _currentGameMode == GameplayMode.ClubBoss;
}
