/*
 * Holds together the components that one play of an event has started, so that they are updated
 * and stopped as one. AudioEventManager updates it each frame and drops it once Stopped is set.
 * Components that PlayComponent refuses are left out, so an event may be empty and end with its
 * first update.
 */
namespace Orlend.Sdk.Audio;

/// <summary>An event that is being heard. It ends with the last of its components.</summary>
public sealed class RuntimeAudioEvent
{
    readonly List<RuntimeAudioComponent> _audioComponents = [];

    internal RuntimeAudioEvent(AudioComponentManager components, AudioEvent sourceEvent, SceneObject? target)
    {
        (DefinitionId, HoldsMusic, Target) = (sourceEvent.DefinitionId, sourceEvent.HoldsMusic, target);
        foreach (var component in sourceEvent.AudioComponents)
            if (components.PlayComponent(component, target) is { } playing) _audioComponents.Add(playing);
    }

    public string DefinitionId { get; }
    public bool HoldsMusic { get; }
    public SceneObject? Target { get; }
    public bool Stopped { get; private set; }

    /// <summary>Somebody has asked for its end; it may still fade out.</summary>
    internal bool IsEnding { get; private set; }

    internal void Update()
    {
        // Holds only if no component is left. One that ends during this pass still counts, so the
        // event ends an update later.
        Stopped = true;
        foreach (var component in _audioComponents)
        {
            if (component.Stopped) continue;
            Stopped = false;
            component.Update();
            // The pan follows a living target; the volume keeps the distance from the start.
            if (Target is { IsAlive: true }) component.AudioSource.Pan = Earshot.PanOf(Target);
        }
    }

    internal void Stop(bool immediate)
    {
        IsEnding = true;
        foreach (var component in _audioComponents) component.Stop(immediate);
    }
}
