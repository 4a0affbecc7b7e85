namespace Orlend.Sdk.Audio;

/// <summary>A part of music on its source. It counts from the moment for which it was scheduled, so that parts join to the sample.</summary>
sealed class RuntimeMusicPart
{
    readonly AudioManager _audio;
    readonly MusicPart _part;
    float? _fadeOut;

    public RuntimeMusicPart(AudioManager audio, MusicPart sourcePart, AudioSource source, string mixerGroup)
    {
        (_audio, _part, AudioSource) = (audio, sourcePart, source);
        source.Clip = sourcePart.Clip;
        source.Owner.Name = $"AudioSource - {sourcePart.Clip.Name}";
        if (AudioManager.FindGroup(mixerGroup) is { } group) source.Group = group;
    }

    public AudioSource AudioSource { get; }
    public PartIntensity Intensity => _part.PartIntensity;
    public bool TrailOff => _part.TrailOff;
    public bool HasStopped { get; private set; }

    public double Beat => 60.0 / _part.Tempo;
    public double Bar => Beat * _part.BeatsPerBar;
    public double Length => Bar * _part.ActiveBars;

    /// <summary>On the mixer's clock, as are all moments here.</summary>
    public double StartTime { get; private set; }

    public double EndTime => StartTime + Length;

    /// <summary>Seconds since the beginning, below 0 before it.</summary>
    double Position => _audio.DspTime - StartTime;

    public bool IsPlaying => Position > 0 && !HasStopped;

    public double GetTimeToEnd() => Length - Position;

    /// <summary>On a bar line it is a whole bar.</summary>
    public double GetTimeToNextBar() => Bar - Position % Bar;

    public double GetTimeToNextBeat() => Beat - Position % Beat;

    public void Play(double time)
    {
        (StartTime, HasStopped) = (time, false);
        AudioSource.PlayAt(time);
    }

    public void Update()
    {
        if (HasStopped) return;
        if (_fadeOut is { } seconds)
        {
            AudioSource.Volume -= Time.UnscaledDelta / seconds;
            if (AudioSource.Volume == 0) AudioSource.Stop();
        }
        HasStopped = !AudioSource.IsPlaying;
    }

    public void Stop(bool immediate, float? fadeOut = null)
    {
        _fadeOut ??= fadeOut ?? _part.FadeOut;
        if (!immediate) return;
        AudioSource.Stop();
        HasStopped = true;
    }
}
