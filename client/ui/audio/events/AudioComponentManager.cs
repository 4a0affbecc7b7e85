namespace Orlend.Sdk.Audio;

/// <summary>Gives components a source to play on, and keeps any of them from being heard too often.</summary>
sealed class AudioComponentManager
{
    readonly AudioManager _audio;
    readonly List<RuntimeAudioComponent> _playingComponents = [];
    readonly AudioSourceManager _oneShotSources;
    readonly AudioSourceManager _loopingSources;

    public AudioComponentManager(AudioManager audio)
    {
        _audio = audio;
        var config = audio.Configuration;
        _oneShotSources = NewPool("Oneshot SFX", config.OneShotAudioSourcePoolSize, config.DefaultOneShotMixerGroup);
        _loopingSources = NewPool("Looping SFX", config.LoopingAudioSourcePoolSize, config.DefaultLoopingMixerGroup);
    }

    /// <summary>None when the component was heard a moment ago, or too often at this time.</summary>
    /// <param name="target">Where it is heard from; none: from everywhere.</param>
    public RuntimeAudioComponent? PlayComponent(AudioComponent sourceComponent, SceneObject? target)
    {
        var (count, lastStart) = (0, 0.0);
        foreach (var playing in _playingComponents)
        {
            if (playing.SourceComponent.DefinitionId != sourceComponent.DefinitionId) continue;
            count++;
            lastStart = System.Math.Max(lastStart, playing.TimePlayed);
        }
        if (lastStart > _audio.DspTime - sourceComponent.MinimumDelay || count >= sourceComponent.MaximumInstance)
            return null;

        var source = (sourceComponent.Loop ? _loopingSources : _oneShotSources).GetFreeSource();
        // A source that was taken from another sound is no longer that sound's to change.
        foreach (var playing in _playingComponents)
            if (playing.AudioSource == source) playing.StopAndClear();
        var component = new RuntimeAudioComponent(sourceComponent, source, _audio.DspTime, target is null ? 1 : Earshot.VolumeOf(target, _audio.Configuration.AudioSourceSettings));
        if (target is not null) source.Pan = Earshot.PanOf(target);
        _playingComponents.Add(component);
        return component;
    }

    public void Update()
    {
        _oneShotSources.UpdateSources();
        _loopingSources.UpdateSources();
        _playingComponents.RemoveAll(static component => component.Stopped);
    }

    AudioSourceManager NewPool(string name, int size, string mixerGroup) =>
        new(SceneObject.Create(name, _audio.Owner), size, AudioManager.FindGroup(mixerGroup), _audio.Configuration.PoolOverload);
}
