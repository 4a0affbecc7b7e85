namespace Orlend.Sdk.Audio;

/// <summary>Lets a sound go on as long as any object asks for it. It begins as soon as it can be had.</summary>
public sealed class PlayAmbience : AudioComponentBase
{
    sealed class Ambience
    {
        public int Askers;
        public bool IsPlayed;
    }

    [ThreadStatic] static Dictionary<string, Ambience>? _ambiences;

    public string EventId { get; set; } = "";

    static Dictionary<string, Ambience> Ambiences => _ambiences ??= [];

    protected override void OnEnabled()
    {
        if (!Ambiences.TryGetValue(EventId, out var ambience)) Ambiences[EventId] = ambience = new();
        ambience.Askers++;
    }

    protected override void OnDisabled()
    {
        var ambience = Ambiences[EventId];
        if (--ambience.Askers > 0) return;
        Ambiences.Remove(EventId);
        if (ambience.IsPlayed)
            AudioManager?.Events?.Stop(EventId, target: null, immediate: false, stopAllInstances: false);
    }

    protected override void OnUpdate()
    {
        var ambience = Ambiences[EventId];
        if (AudioManager?.Events is not { } events || !events.AvailableEvents.TryGet(EventId, out _)) return;
        // A new start of the game silences everything, and this place may be there again before it is.
        if (ambience.IsPlayed && events.IsPlaying(EventId)) return;
        ambience.IsPlayed = true;
        events.Play(EventId);
    }
}
