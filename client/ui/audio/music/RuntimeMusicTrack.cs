namespace Orlend.Sdk.Audio;

using Corvel.Engine;
using static Orlend.Sdk.Audio.MusicManager;

/// <summary>
/// Music that is being heard. After its opening it goes on with parts of one intensity, picked by chance; the next part is
/// always scheduled while the present one plays. Two sources take turns.
/// </summary>
public sealed class RuntimeMusicTrack
{
    /// <summary>A device takes sound ahead of its time: what begins sooner than this might begin late.</summary>
    const double Lead = .05;

    readonly AudioManager audio;
    readonly MusicTrack track;
    readonly SceneObject _container;
    readonly RuntimeMusicTrack? inTimeWith;
    readonly Task loading;
    readonly RuntimeMusicPart? _transitionPart;
    AudioSource _currentSource;
    AudioSource _nextSource;
    RuntimeMusicPart? _currentPart;
    RuntimeMusicPart? _nextPart;
    (MusicPart Part, TransitionType Transition)? _queue;
    bool begun;

    internal RuntimeMusicTrack(AudioManager audio, MusicTrack sourceTrack, SceneObject parent, RuntimeMusicTrack? inTimeWith)
    {
        (this.audio, track, this.inTimeWith) = (audio, sourceTrack, inTimeWith);
        _container = SceneObject.Create($"Music Track: {DefinitionId}", parent);
        _currentSource = NewSource();
        _nextSource = NewSource();
        if (track.TransitionPart is { } transition) _transitionPart = new(audio, transition, NewSource(), track.AudioMixerGroup);
        loading = LoadAsync();
        if (loading.IsCompleted) Begin();
    }

    public string DefinitionId => track.DefinitionId;
    public PartIntensity? Intensity => _currentPart?.Intensity;
    public bool Stopping { get; private set; }
    public bool HasStopped { get; private set; }

    /// <summary>Changes to a part of this intensity, if there is one. Before the change, another one takes its place.</summary>
    public void ChangeIntensity(PartIntensity intensity, TransitionType transition)
    {
        if (_currentPart is null || intensity == _currentPart.Intensity || GetPartByIntensity(intensity) is not { } part) return;
        if (_nextPart is { IsPlaying: true }) _queue = (part, transition);
        else ScheduleChange(part, transition);
    }

    public void Stop(bool immediate)
    {
        Stopping = true;
        _currentPart?.Stop(immediate);
        _nextPart?.Stop(immediate);
        _transitionPart?.Stop(immediate);
        if (immediate) End();
    }

    internal void Update()
    {
        if (HasStopped) return;
        if (!begun)
        {
            if (loading.IsCompleted) Begin();
            if (!begun) return;
        }
        _currentPart?.Update();
        if (_currentPart is { HasStopped: true }) TakeNextPart();
        if (_currentPart is null)
        {
            End();
            return;
        }
        _transitionPart?.Update();
        if (_nextPart is not null || Stopping) return;
        if (_queue is var (part, transition)) ScheduleChange(part, transition);
        else ScheduleNext(GetPartByIntensity(_currentPart.Intensity)!, _currentPart.EndTime, playTransition: false);
    }

    /// <summary>Decompressing minutes of music takes longer than a frame, so the music begins when all of it is there.</summary>
    Task LoadAsync()
    {
        var clips = track.TrackParts.Append(track.TransitionPart).OfType<MusicPart>().Select(part => part.Clip).Where(clip => !clip.IsLoaded).Distinct();
        return Task.WhenAll(clips.Select(clip => Task.Run(clip.Load)));
    }

    void Begin()
    {
        begun = true;
        if (loading.Exception is { } failure)
        {
            Log.Error($"The music {DefinitionId} cannot be played", failure.InnerException);
            End();
            return;
        }
        if (Stopping || GetPartByIntensity(PartIntensity.Start) is not { } opening) return;
        var start = World.Current.Audio.Now + Lead;
        if (inTimeWith?._currentPart is { } other) start = NotTooLate(audio.DspTime + other.GetTimeToNextBar(), other.Bar);
        PlayPart(opening, start);
    }

    void PlayPart(MusicPart part, double time)
    {
        _currentPart = new(audio, part, _currentSource, track.AudioMixerGroup);
        _currentPart.Play(time);
        if (part.PartIntensity == PartIntensity.Start && GetLowestIntensityPart() is { } lowest) ScheduleNext(lowest, _currentPart.EndTime, playTransition: true);
    }

    void ScheduleChange(MusicPart part, TransitionType transition)
    {
        _queue = null;
        var current = _currentPart!;
        switch (transition)
        {
            case TransitionType.Instant:
                DropNextPart();
                _currentSource.Stop();
                PlayPart(part, World.Current.Audio.Now + Lead);
                break;
            case TransitionType.OnBeat:
                ScheduleNext(part, NotTooLate(audio.DspTime + current.GetTimeToNextBeat(), current.Beat), playTransition: false);
                break;
            case TransitionType.OnBar:
                ScheduleNext(part, NotTooLate(audio.DspTime + current.GetTimeToNextBar(), current.Bar), playTransition: false);
                break;
            // The transition is centred on the seam. When half of it no longer fits before this one, it waits for the next.
            case TransitionType.AtEnd when _nextPart is not null && _transitionPart?.Length / 2 > current.GetTimeToEnd():
                _queue = (part, transition);
                break;
            default:
                ScheduleNext(part, current.EndTime, playTransition: true);
                break;
        }
    }

    void ScheduleNext(MusicPart part, double seam, bool playTransition)
    {
        DropNextPart();
        if (!_currentPart!.TrailOff) _currentPart.AudioSource.EndAt(seam);
        _nextPart = new(audio, part, _nextSource, track.AudioMixerGroup);
        _nextPart.Play(seam);
        if (playTransition) _transitionPart?.Play(seam - _transitionPart.Length / 2);
    }

    void DropNextPart()
    {
        _nextPart?.Stop(immediate: true);
        _nextPart = null;
    }

    void TakeNextPart()
    {
        if (Stopping) _nextSource.Volume = _currentSource.Volume;
        (_currentSource, _nextSource) = (_nextSource, _currentSource);
        (_currentPart, _nextPart) = (_nextPart, null);
    }

    void End()
    {
        HasStopped = true;
        _container.Destroy();
    }

    MusicPart? GetPartByIntensity(PartIntensity intensity)
    {
        var parts = track.TrackParts.FindAll(part => part.PartIntensity == intensity);
        return parts.Count == 0 ? null : parts[Chance.Range(0, parts.Count)];
    }

    MusicPart? GetLowestIntensityPart() =>
        track.TrackParts.Where(part => part.PartIntensity is >= PartIntensity.Low and <= PartIntensity.High).MinBy(part => part.PartIntensity);

    static double NotTooLate(double time, double step)
    {
        while (time < World.Current.Audio.Now + Lead) time += step;
        return time;
    }

    AudioSource NewSource() => SceneObject.Create("AudioSource", _container).Add<AudioSource>();
}
