/*
 * Keeps one switch for music and one for effects in the preferences, and turns the pair into the
 * name of one mixer snapshot. Setup and both toggles store first and apply last, because the name
 * is read back from what is stored.
 */
namespace Corvel.UI;

/// <summary>Whether this device plays music and sounds. The mixer has a setting for each of the four cases.</summary>
public static class SoundSettingsHelper
{
    const string MusicEnabledKey = "Sounds.Music.Enabled";
    const string SfxEnabledKey = "Sounds.Sfx.Enabled";

    /// <summary>Older versions had one switch for both.</summary>
    const string OldKey = "Sounds.Enabled";

    public static bool MusicEnabled => IsOn(MusicEnabledKey);

    public static bool SfxEnabled => IsOn(SfxEnabledKey);

    /// <summary>Once, when the sounds are loaded.</summary>
    public static void SetupAudioSettings(AudioManager audioManager)
    {
        // Both new switches take over the old value. Deleting the old key makes this happen once;
        // otherwise each start would overwrite what was chosen separately since.
        if (Prefs.Has(OldKey))
        {
            var wasOn = IsOn(OldKey);
            Prefs.Delete(OldKey);
            Switch(MusicEnabledKey, wasOn);
            Switch(SfxEnabledKey, wasOn);
        }
        SwitchAudio(audioManager);
    }

    public static void ToggleMusic(AudioManager audioManager)
    {
        Switch(MusicEnabledKey, !MusicEnabled);
        SwitchAudio(audioManager);
    }

    public static void ToggleSfx(AudioManager audioManager)
    {
        Switch(SfxEnabledKey, !SfxEnabled);
        SwitchAudio(audioManager);
    }

    public static string GetSnapshotName() => (MusicEnabled, SfxEnabled) switch
    {
        (false, false) => "MixerSnapshot_AudioOff",
        (true, false) => "MixerSnapshot_MusicOnly",
        (false, true) => "MixerSnapshot_SfxOnly",
        _ => "MixerSnapshot_AudioOn",
    };

    /// <summary>
    /// Takes no time to change over. TransitionToSnapshot throws when the mixer lacks the snapshot,
    /// so all four names must be configured.
    /// </summary>
    public static void SwitchAudio(AudioManager audioManager) => audioManager.TransitionToSnapshot(GetSnapshotName(), 0);

    /// <summary>
    /// A switch that was never stored counts as on.
    /// </summary>
    static bool IsOn(string key) => Prefs.GetInt(key, 1) == 1;

    static void Switch(string key, bool isOn) => Prefs.SetInt(key, isOn ? 1 : 0);
}
