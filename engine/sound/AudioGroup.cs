namespace Corvel.Engine;

/// <summary>A fader of the mixer. What plays through it passes its parents' faders, too.</summary>
public sealed class AudioGroup(string name, AudioGroup? parent)
{
    public const float Silence = -80;

    public string Name { get; } = name;

    public AudioGroup? Parent { get; } = parent;

    /// <summary>In decibels; <see cref="Silence"/> and below is off.</summary>
    public float Volume { get; set; }

    internal float Gain => (Volume <= Silence ? 0 : MathF.Pow(10, Volume / 20)) * (Parent?.Gain ?? 1);
}
