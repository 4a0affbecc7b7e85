namespace Orlend.Sdk.Audio;

/// <summary>Starts music when its object appears, unless that music plays already.</summary>
public sealed class PlayMusicTrack : AudioComponentBase
{
    bool _playPending;

    public string DefinitionId { get; set; } = "";

    /// <summary>For places: their music goes on until another place has its own.</summary>
    public bool StopOtherMusic { get; set; }

    /// <summary>For what lies over a place: its music ends with it, and that of the place comes back.</summary>
    public bool OverOtherMusic { get; set; }

    protected override void OnEnabled() => _playPending = true;

    protected override void OnDisabled()
    {
        if (OverOtherMusic) AudioManager?.Music?.Stop(DefinitionId, immediate: false);
    }

    protected override void OnUpdate()
    {
        if (!_playPending) return;
        _playPending = false;
        if (AudioManager?.Music is not { } music) return;
        if (StopOtherMusic) music.ChangeTo(DefinitionId);
        else if (!music.IsTrackPlaying(DefinitionId)) music.Play(DefinitionId, overOthers: OverOtherMusic);
    }
}
