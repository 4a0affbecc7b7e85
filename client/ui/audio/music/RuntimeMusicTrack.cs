namespace Orlend.Sdk.Audio;

using static Orlend.Sdk.Audio.MusicManager;

/// <summary>
/// Music that is being heard. After its opening it goes on with parts of one intensity, picked by chance; the next part is
/// always scheduled while the present one plays. Two sources take turns.
/// </summary>
public sealed class RuntimeMusicTrack
{
    /// <summary>A device takes sound ahead of its time: what begins sooner than this might begin late.</summary>
    const double Lead = .05;

    /// <summary>Seconds in which other music makes room, or comes back.</summary>
    const float RestTime = 1;

    readonly AudioManager _audio;
    readonly MusicTrack _track;
    readonly SceneObject _container;
    readonly RuntimeMusicTrack? _inTimeWith;
    readonly Task _loading;
    readonly RuntimeMusicPart? _transitionPart;
    AudioSource _currentSource;
    AudioSource _nextSource;
    RuntimeMusicPart? _currentPart;
    RuntimeMusicPart? _nextPart;
    (MusicPart Part, TransitionType Transition)? _queue;
    (PartIntensity Intensity, TransitionType Transition)? _wish;
    bool _begun;

    internal RuntimeMusicTrack(AudioManager audio, MusicTrack sourceTrack, SceneObject parent, RuntimeMusicTrack? inTimeWith)
    {
        (_audio, _track, _inTimeWith) = (audio, sourceTrack, inTimeWith);
        _container = SceneObject.Create($"Music Track: {DefinitionId}", parent);
        _currentSource = NewSource();
        _nextSource = NewSource();
        if (_track.TransitionPart is { } transition)
            _transitionPart = new(audio, transition, NewSource(), _track.AudioMixerGroup);
        _loading = LoadAsync();
    }

    public string DefinitionId => _track.DefinitionId;

    /// <summary>None while the music still waits, for its sounds or for the end of a tune.</summary>
    public PartIntensity? Intensity => _currentPart?.Intensity;
    public bool Stopping { get; private set; }
    public bool HasStopped { get; private set; }

    internal bool IsLoaded => _loading.IsCompleted;

    internal bool IsOverOthers { get; init; }

    /// <summary>Other music is heard instead. This one keeps its time.</summary>
    internal bool IsSilent { get; set; }

    /// <summary>Changes to a part of this intensity, if there is one. Before the change, another one takes its place.</summary>
    public void ChangeIntensity(PartIntensity intensity, TransitionType transition)
    {
        // Nothing is heard yet: it is still loading.
        if (_currentPart is null) _wish = (intensity, transition);
        if (_currentPart is null || intensity == _currentPart.Intensity || GetPartByIntensity(intensity) is not { } part)
            return;
        if (_nextPart is { IsPlaying: true }) _queue = (part, transition);
        else ScheduleChange(part, transition);
    }

    /// <param name="fadeOut">Seconds; none for as long as each part usually takes.</param>
    public void Stop(bool immediate, float? fadeOut = null)
    {
        Stopping = true;
        _currentPart?.Stop(immediate, fadeOut);
        _nextPart?.Stop(immediate, fadeOut);
        _transitionPart?.Stop(immediate, fadeOut);
        if (immediate) End();
    }

    internal void Update()
    {
        if (HasStopped) return;
        if (!_begun)
        {
            if (!Stopping && (!IsLoaded || _audio.Events.HoldsMusic)) return;
            Begin();
        }
        _currentPart?.Update();
        if (_currentPart is { HasStopped: true }) TakeNextPart();
        if (_currentPart is null)
        {
            End();
            return;
        }
        _transitionPart?.Update();
        if (!Stopping) MakeRoom();
        if (_nextPart is not null || Stopping) return;
        if (_queue is var (part, transition)) ScheduleChange(part, transition);
        else ScheduleNext(GetPartByIntensity(_currentPart.Intensity)!, _currentPart.EndTime, playTransition: false);
    }

    void MakeRoom()
    {
        var way = IsSilent ? -Time.UnscaledDelta : Time.UnscaledDelta;
        var volume = System.Math.Clamp(_currentSource.Volume + way / RestTime, 0, 1);
        if (volume == _currentSource.Volume) return;
        _currentSource.Volume = _nextSource.Volume = volume;
        _transitionPart?.AudioSource.Volume = volume;
    }

    /// <summary>Music begins when its short parts are decompressed too.</summary>
    Task LoadAsync() => AudioClip.LoadAsync(_track.TrackParts.Append(_track.TransitionPart).OfType<MusicPart>().Select(part => part.Clip));

    void Begin()
    {
        _begun = true;
        if (_loading.Exception is { } failure)
        {
            Log.Error($"The music {DefinitionId} cannot be played", failure.InnerException);
            End();
            return;
        }
        if (Stopping || GetPartByIntensity(PartIntensity.Start) is not { } opening) return;
        if (IsSilent) _currentSource.Volume = _nextSource.Volume = 0;
        var start = World.Current.Audio.Now + Lead;
        if (_inTimeWith?._currentPart is { } other)
            start = NotTooLate(_audio.DspTime + other.GetTimeToNextBar(), other.Bar);
        PlayPart(opening, start);
        if (_wish is var (intensity, transition)) ChangeIntensity(intensity, transition);
    }

    void PlayPart(MusicPart part, double time)
    {
        _currentPart = new(_audio, part, _currentSource, _track.AudioMixerGroup);
        _currentPart.Play(time);
        if (part.PartIntensity == PartIntensity.Start && GetLowestIntensityPart() is { } lowest)
            ScheduleNext(lowest, _currentPart.EndTime, playTransition: true);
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
                ScheduleNext(part, NotTooLate(_audio.DspTime + current.GetTimeToNextBeat(), current.Beat), playTransition: false);
                break;
            case TransitionType.OnBar:
                ScheduleNext(part, NotTooLate(_audio.DspTime + current.GetTimeToNextBar(), current.Bar), playTransition: false);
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
        _nextPart = new(_audio, part, _nextSource, _track.AudioMixerGroup);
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
        var parts = _track.TrackParts.FindAll(part => part.PartIntensity == intensity);
        return parts.Count == 0 ? null : parts[Chance.Range(0, parts.Count)];
    }

    MusicPart? GetLowestIntensityPart() =>
        _track.TrackParts.Where(part => part.PartIntensity is >= PartIntensity.Low and <= PartIntensity.High).MinBy(part => part.PartIntensity);

    static double NotTooLate(double time, double step)
    {
        while (time < World.Current.Audio.Now + Lead) time += step;
        return time;
    }

    AudioSource NewSource() => SceneObject.Create("AudioSource", _container).Add<AudioSource>();
}
