namespace Orlend.Sdk.Audio;

using Corvel.Engine;

/// <summary>A component that is being heard: it waits, fades in, plays, perhaps again and again, and fades out.</summary>
sealed class RuntimeAudioComponent
{
    bool isPlaying;
    bool fadingIn;
    bool fadingOut;
    bool loop;
    float delay;

    /// <param name="now">The mixer's clock.</param>
    public RuntimeAudioComponent(AudioComponent sourceComponent, AudioSource source, double now)
    {
        (SourceComponent, AudioSource, TimePlayed) = (sourceComponent, source, now);
        if (Chance.Next() > sourceComponent.Probability)
        {
            Stopped = true;
            return;
        }
        loop = sourceComponent.Loop;
        delay = sourceComponent.Delay;
        fadingIn = sourceComponent.FadeIn > 0;
        if (AudioManager.FindGroup(sourceComponent.OverrideMixerGroup) is { } group) source.Group = group;
        Prepare();
    }

    public AudioComponent SourceComponent { get; }
    public AudioSource AudioSource { get; }
    public double TimePlayed { get; }
    public bool Stopped { get; private set; }

    public void Update()
    {
        if (Stopped) return;
        if (!isPlaying)
        {
            if (delay > 0)
            {
                delay -= Time.UnscaledDelta;
                return;
            }
            AudioSource.Play();
            isPlaying = true;
        }
        else if (!AudioSource.IsPlaying)
        {
            if (!loop)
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
        loop = false;
        if (immediate || SourceComponent.FadeOut <= 0) StopAndClear();
        else (fadingIn, fadingOut) = (false, true);
    }

    public void StopAndClear()
    {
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
        if (clip.Seconds < component.FadeIn + component.FadeOut) Log.Debug($"AudioComponent: {component.DefinitionId} Fade in and out are overlapping.");
        AudioSource.Owner.Name = $"AudioSource - {clip.Name}";
        AudioSource.Clip = clip;
        AudioSource.Loop = loop && component.Clips.Count == 1;
        AudioSource.Volume = fadingIn ? 0 : component.Volume;
        AudioSource.Pitch = Chance.Range(component.PitchMin, component.PitchMax);
        AudioSource.Pan = Chance.Range(component.PanMin, component.PanMax);
        if (loop) delay = Chance.Range(component.DelayBetweenLoopsMin, component.DelayBetweenLoopsMax);
        isPlaying = delay == 0;
        if (isPlaying) AudioSource.Play();
    }

    void Fade()
    {
        var component = SourceComponent;
        if (fadingIn)
        {
            AudioSource.Volume = System.Math.Min(component.Volume, AudioSource.Volume + Time.UnscaledDelta / component.FadeIn);
            fadingIn = AudioSource.Volume < component.Volume;
        }
        if (fadingOut)
        {
            AudioSource.Volume -= Time.UnscaledDelta / component.FadeOut;
            if (AudioSource.Volume == 0) StopAndClear();
        }
        else if (!loop && AudioSource.Clip is { } clip) fadingOut = AudioSource.Position > clip.Seconds - component.FadeOut;
    }
}
