namespace Orlend.Sdk.Audio;

/// <summary>Plays the music of the loaded banks, and lets it rise and fall with the game.</summary>
public sealed class MusicManager
{
    readonly AudioManager _audio;
    readonly SceneObject _musicSourceContainer;
    readonly List<RuntimeMusicTrack> _playingTracks = [];

    internal MusicManager(AudioManager audio) => (_audio, _musicSourceContainer) = (audio, SceneObject.Create("Music", audio.Owner));

    /// <summary>When music changes.</summary>
    public enum TransitionType
    {
        Instant = 0,
        OnBeat = 1,
        OnBar = 2,

        /// <summary>When the present part is over.</summary>
        AtEnd = 3,
    }

    public SharedEntries<MusicTrack> AvailableTracks { get; } = new();

    /// <summary>The oldest first.</summary>
    public IReadOnlyList<RuntimeMusicTrack> PlayingTracks => _playingTracks;

    /// <summary>Music that no loaded bank has is silent.</summary>
    /// <param name="intensity">Each track begins with its opening, whatever is asked for.</param>
    /// <param name="timeToPlayingTrack">Begins with the next bar of the music that plays already.</param>
    /// <param name="overOthers">All other music falls silent until this has stopped, and goes on where it would be then.</param>
    public void Play(string definitionId, PartIntensity intensity = PartIntensity.Start, bool timeToPlayingTrack = false, bool overOthers = false)
    {
        if (!AvailableTracks.TryGet(definitionId, out var track)) return;
        var inTimeWith = timeToPlayingTrack && _playingTracks is [{ Stopping: false } first, ..] ? first : null;
        _playingTracks.Add(new(_audio, track, _musicSourceContainer, inTimeWith) { IsOverOthers = overOthers });
        Note(definitionId, " played.");
    }

    /// <summary>The music of a place or a fight: all other music makes room. A piece that plays already goes on.</summary>
    public void ChangeTo(string definitionId)
    {
        if (IsTrackPlaying(definitionId)) return;
        StopAll(immediate: false);
        Play(definitionId);
    }

    public void SetIntensity(string definitionId, PartIntensity intensity, TransitionType transition)
    {
        foreach (var track in _playingTracks)
        {
            if (track.DefinitionId != definitionId) continue;
            track.ChangeIntensity(intensity, transition);
            Note(definitionId, $" intensity changed to.{intensity}");
        }
    }

    public void SetIntensity(PartIntensity intensity, TransitionType transition)
    {
        foreach (var track in _playingTracks) track.ChangeIntensity(intensity, transition);
        Note("Every track", $" intensity changed to.{intensity}");
    }

    public void Stop(string definitionId, bool immediate)
    {
        foreach (var track in _playingTracks)
            if (track.DefinitionId == definitionId) Stop(track, immediate);
    }

    /// <param name="fadeOut">Seconds; none for as long as each piece usually takes.</param>
    public void StopAll(bool immediate, float? fadeOut = null)
    {
        foreach (var track in _playingTracks) Stop(track, immediate, fadeOut);
    }

    /// <summary>False as soon as the track begins to fade out.</summary>
    public bool IsTrackPlaying(string definitionId) => _playingTracks.Exists(track => track.DefinitionId == definitionId && !track.Stopping);

    internal void Update()
    {
        var loudest = _playingTracks.FindLast(static track => track is { IsOverOthers: true, Stopping: false, IsLoaded: true });
        foreach (var track in _playingTracks)
        {
            track.IsSilent = loudest is not null && track != loudest;
            track.Update();
        }
        _playingTracks.RemoveAll(static track => track.HasStopped);
    }

    void Stop(RuntimeMusicTrack track, bool immediate, float? fadeOut = null)
    {
        track.Stop(immediate, fadeOut);
        Note(track.DefinitionId, " stopped.");
    }

    void Note(string definitionId, string what) => _audio.Logger.LogEntry(definitionId, what, AudioLogEntryType.Music);
}
