/*
 * Splits its sources into free and lent ones. GetFreeSource moves a source to the lent list, and
 * UpdateSources moves it back once RuntimeAudioComponent has cleared its clip.
 */
namespace Orlend.Sdk.Audio;

/// <summary>Lends sources. One comes back when it has no clip any more.</summary>
sealed class AudioSourceManager
{
    readonly SceneObject _parent;
    readonly AudioGroup? _mixerGroup;
    readonly PoolOverloadMode _overload;
    readonly Queue<AudioSource> _freeSources = [];

    /// <summary>The one that was lent first stands first.</summary>
    readonly List<AudioSource> _usedSources = [];

    public AudioSourceManager(SceneObject parent, int poolSize, AudioGroup? mixerGroup, PoolOverloadMode overload)
    {
        (_parent, _mixerGroup, _overload) = (parent, mixerGroup, overload);
        for (var i = 0; i < poolSize; i++) AddSource();
    }

    public AudioSource GetFreeSource()
    {
        if (_freeSources.Count == 0)
        {
            // A stolen source passes through the empty queue and is lent again at once, so the
            // caller must stop the sound that still holds it. Append, or a pool with nothing lent,
            // grows by one instead.
            if (_overload == PoolOverloadMode.Steal && _usedSources.Count > 0) Return(_usedSources[0]);
            else AddSource();
        }
        var source = _freeSources.Dequeue();
        // Set on each loan, since the last borrower may have put the source into another group.
        source.Group = _mixerGroup;
        _usedSources.Add(source);
        return source;
    }

    /// <summary>One source a frame is soon enough.</summary>
    public void UpdateSources()
    {
        foreach (var source in _usedSources)
        {
            if (source.Clip is not null) continue;
            Return(source);
            // Return has changed the list that is being walked, so the loop can't go on.
            return;
        }
    }

    void Return(AudioSource source)
    {
        _usedSources.Remove(source);
        _freeSources.Enqueue(source);
    }

    void AddSource() => _freeSources.Enqueue(SceneObject.Create("AudioSource - free", _parent).Add<AudioSource>());
}
