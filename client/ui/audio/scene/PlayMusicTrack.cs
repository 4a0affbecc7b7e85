namespace Orlend.Sdk.Audio;

/// <summary>Starts music when its object appears, unless that music plays already.</summary>
public sealed class PlayMusicTrack : AudioComponentBase
{
    bool _playPending;

    public string DefinitionId { get; set; } = "";

    public bool StopOtherMusic { get; set; }

    /// <summary>Sounds that must not be drowned: the music waits for their end.</summary>
    public List<string> After { get; set; } = [];

    protected override void OnEnabled() => _playPending = true;

    protected override void OnUpdate()
    {
        if (!_playPending || (AudioManager?.Events is { } events && After.Exists(events.IsPlaying))) return;
        _playPending = false;
        if (AudioManager?.Music is not { } music || music.IsTrackPlaying(DefinitionId)) return;
        if (StopOtherMusic) music.StopAll(immediate: false);
        music.Play(DefinitionId);
    }
}
