namespace Orlend.Sdk.Audio;

/// <summary>Lets a sound go on as long as any object asks for it.</summary>
public sealed class PlayAmbience : AudioComponentBase
{
    [ThreadStatic] static Dictionary<string, int>? _count;

    public string EventId { get; set; } = "";

    static Dictionary<string, int> Count => _count ??= [];

    protected override void OnEnabled()
    {
        var others = Count.GetValueOrDefault(EventId);
        if (others == 0) AudioManager?.Events.Play(EventId);
        Count[EventId] = others + 1;
    }

    protected override void OnDisabled()
    {
        if (--Count[EventId] == 0) AudioManager?.Events.Stop(EventId, target: null, immediate: false, stopAllInstances: false);
    }
}
