namespace Corvel.Engine;

/// <summary>Would show a film behind the interface. No system that the game runs on brings a decoder, so every film ends with an error at once.</summary>
public sealed class VideoPlayer : Component
{
    bool starting;

    /// <summary>The address of the film.</summary>
    public string Url { get; set; } = "";

    /// <summary>The film has come to its end, or was stopped.</summary>
    public event Action? Ended;

    public event Action<string>? Failed;

    public void Play() => starting = true;

    /// <summary>A film that cannot play needs no rest.</summary>
    public void Pause() { }

    public void Stop()
    {
        if (!starting) return;
        starting = false;
        Ended?.Invoke();
    }

    /// <summary>In the next frame, so that whoever starts the film can listen first.</summary>
    protected override void OnUpdate()
    {
        if (!starting) return;
        starting = false;
        Failed?.Invoke($"There is no decoder for \"{Url}\".");
    }
}
