namespace Orlend.Sdk.Audio;

/// <summary>Lets objects of a screen sound without code of their own.</summary>
public abstract class AudioComponentBase : Component
{
    /// <summary>Each world has its own thread, and so its own sound.</summary>
    [ThreadStatic] static AudioManager? _audioManager;

    /// <summary>None in a world without sound.</summary>
    public static AudioManager? AudioManager
    {
        get => _audioManager is { IsAlive: true } ? _audioManager : null;
        internal set => _audioManager = value;
    }

    /// <summary>For what happens in code. Templates have components for it.</summary>
    public static void PlaySound(string definitionId) => AudioManager?.Events.Play(definitionId);
}
