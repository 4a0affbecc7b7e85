namespace Orlend.Sdk.Audio;

/// <summary>Plays the events of the loaded banks.</summary>
public sealed class AudioEventManager
{
    readonly AudioLogger _logger;
    readonly AudioComponentManager _componentManager;
    readonly List<RuntimeAudioEvent> _playingEvents = [];

    internal AudioEventManager(AudioManager audio)
    {
        _logger = audio.Logger;
        _componentManager = new(audio);
    }

    public SharedEntries<AudioEvent> AvailableEvents { get; } = new();

    /// <summary>The oldest first.</summary>
    public IReadOnlyList<RuntimeAudioEvent> PlayingEvents => _playingEvents;

    /// <summary>A name that no loaded bank has is silent.</summary>
    /// <param name="target">Who makes the sound: it is heard from there, and all sounds of somebody can be ended.</param>
    public void Play(string definitionId, SceneObject? target = null)
    {
        if (!AvailableEvents.TryGet(definitionId, out var audioEvent))
        {
            Note(definitionId, "not found.");
            return;
        }
        Play(audioEvent, target);
        Note(definitionId, "played.");
    }

    public void Play(AudioEvent sourceEvent, SceneObject? target) => _playingEvents.Add(new(_componentManager, sourceEvent, target));

    /// <param name="target">None for whoever plays the event.</param>
    /// <param name="stopAllInstances">Otherwise only the oldest one ends.</param>
    public void Stop(string definitionId, SceneObject? target, bool immediate, bool stopAllInstances)
    {
        foreach (var playing in _playingEvents)
        {
            if (playing.DefinitionId != definitionId || target is not null && playing.Target != target) continue;
            // Whoever leaves, comes back and leaves again means the sound that began last, not the one that fades already.
            if (playing.IsEnding && !immediate) continue;
            playing.Stop(immediate);
            Note(definitionId, "stopped.");
            if (!stopAllInstances) return;
        }
    }

    public void StopAllFromTarget(SceneObject target, bool immediate)
    {
        foreach (var playing in _playingEvents)
        {
            if (playing.Target != target) continue;
            playing.Stop(immediate);
            Note(playing.DefinitionId, "stopped.");
        }
    }

    public void StopAll(bool immediate)
    {
        foreach (var playing in _playingEvents) playing.Stop(immediate);
        Note("All events", "stopped.");
    }

    /// <summary>Also while the event fades out.</summary>
    public bool IsPlaying(string definitionId) => _playingEvents.Exists(playing => playing.DefinitionId == definitionId);

    /// <summary>Something is heard that music must not drown.</summary>
    internal bool HoldsMusic => _playingEvents.Exists(static playing => playing.HoldsMusic);

    internal void Update()
    {
        _componentManager.Update();
        foreach (var playing in _playingEvents) playing.Update();
        _playingEvents.RemoveAll(static playing => playing.Stopped);
    }

    void Note(string definitionId, string what) => _logger.LogEntry(definitionId, what, AudioLogEntryType.Event);
}
