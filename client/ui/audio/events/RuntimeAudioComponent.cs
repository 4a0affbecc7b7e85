/*
 * Carries one sound on a lent source from its start to its end. The constructor draws whether it
 * is heard at all and Prepare sets up the source; each Update then counts down the wait, starts,
 * repeats or ends the sound, and moves its volume. Every end goes through StopAndClear, whose
 * empty clip tells AudioSourceManager that the source is free.
 */
namespace Orlend.Sdk.Audio;

/// <summary>A component that is being heard: it waits, fades in, plays, perhaps again and again, and fades out.</summary>
sealed class RuntimeAudioComponent
{
    readonly float _volume;
    bool _isPlaying;
    bool _fadingIn;
    bool _fadingOut;
    bool _loop;
    float _delay;

    /// <param name="now">The mixer's clock.</param>
    /// <param name="nearness">The part of its volume that is left where it is heard.</param>
    public RuntimeAudioComponent(AudioComponent sourceComponent, AudioSource source, double now, float nearness)
    {
        (SourceComponent, AudioSource, TimePlayed, _volume) = (sourceComponent, source, now, sourceComponent.Volume * nearness);
        // With a Probability of .25, a draw of .6 drops the sound. The source has no clip then and
        // simply goes back to the pool.
        if (Chance.Next() > sourceComponent.Probability)
        {
            Stopped = true;
            return;
        }
        _loop = sourceComponent.Loop;
        _delay = sourceComponent.Delay;
        _fadingIn = sourceComponent.FadeIn > 0;
        if (AudioManager.FindGroup(sourceComponent.OverrideMixerGroup) is { } group) source.Group = group;
        // Comes last because it reads the loop, delay and fade set above.
        Prepare();
    }

    public AudioComponent SourceComponent { get; }
    public AudioSource AudioSource { get; }
    public double TimePlayed { get; }
    public bool Stopped { get; private set; }

    public void Update()
    {
        if (Stopped) return;
        if (!_isPlaying)
        {
            // The sound starts in the update after the one that uses up the wait: .03 seconds at
            // .02 a frame leave .01, then -.01, and the third update plays.
            if (_delay > 0)
            {
                _delay -= Time.UnscaledDelta;
                return;
            }
            AudioSource.Play();
            _isPlaying = true;
        }
        else if (!AudioSource.IsPlaying)
        {
            if (!_loop)
            {
                StopAndClear();
                return;
            }
            if (SourceComponent.DynamicUnload) AudioSource.Clip?.Unload();
            Prepare();
        }
        Fade();
    }

    public void Stop(bool immediate)
    {
        if (Stopped) return;
        // Otherwise a clip that runs out during the fade would be followed by another.
        _loop = false;
        if (immediate || SourceComponent.FadeOut <= 0) StopAndClear();
        else (_fadingIn, _fadingOut) = (false, true);
    }

    public void StopAndClear()
    {
        // The source may already belong to another sound, whose clip a second call would take
        // away.
        if (Stopped) return;
        Stopped = true;
        if (SourceComponent.DynamicUnload) AudioSource.Clip?.Unload();
        AudioSource.Clip = null;
        AudioSource.Loop = false;
        AudioSource.Owner.Name = "AudioSource - free";
    }

    /// <summary>Picks a clip and how it sounds this time.</summary>
    void Prepare()
    {
        var component = SourceComponent;
        if (component.Clips.Count == 0)
        {
            Log.Warning($"AudioComponent {component.DefinitionId} has no AudioClip reference.");
            return;
        }
        var clip = component.Clips[Chance.Range(0, component.Clips.Count)];
        if (clip.Seconds < component.FadeIn + component.FadeOut)
            Log.Debug($"AudioComponent: {component.DefinitionId} Fade in and out are overlapping.");
        AudioSource.Owner.Name = $"AudioSource - {clip.Name}";
        AudioSource.Clip = clip;
        // The source repeats a single clip by itself. With several it runs out each time, so that
        // Update comes back here for a new pick.
        AudioSource.Loop = _loop && component.Clips.Count == 1;
        AudioSource.Volume = _fadingIn ? 0 : _volume;
        AudioSource.Pitch = Chance.Range(component.PitchMin, component.PitchMax);
        AudioSource.Pan = Chance.Range(component.PanMin, component.PanMax);
        // For a loop this replaces the component's Delay, even the first time.
        if (_loop) _delay = Chance.Range(component.DelayBetweenLoopsMin, component.DelayBetweenLoopsMax);
        _isPlaying = _delay == 0;
        if (_isPlaying) AudioSource.Play();
    }

    void Fade()
    {
        var component = SourceComponent;
        if (_fadingIn)
        {
            // The step is measured against full volume: with a FadeIn of 2 seconds, a sound of
            // volume .5 is there after 1.
            AudioSource.Volume = System.Math.Min(_volume, AudioSource.Volume + Time.UnscaledDelta / component.FadeIn);
            _fadingIn = AudioSource.Volume < _volume;
        }
        // A sound that doesn't loop starts its own fade near the end: a clip of 3 seconds with a
        // FadeOut of .5 does so past 2.5.
        if (_fadingOut)
        {
            AudioSource.Volume -= Time.UnscaledDelta / component.FadeOut;
            if (AudioSource.Volume == 0) StopAndClear();
        }
        else if (!_loop && AudioSource.Clip is { } clip) _fadingOut = AudioSource.Position > clip.Seconds - component.FadeOut;
    }
}
