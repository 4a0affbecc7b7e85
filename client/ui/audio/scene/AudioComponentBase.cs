namespace Orlend.Sdk.Audio;

/// <summary>Lets objects of a screen sound without code of their own.</summary>
public abstract class AudioComponentBase : Component
{
    /// <summary>Each world has its own thread, and so its own sound.</summary>
    [ThreadStatic] static AudioManager? t_audioManager;

    /// <summary>None in a world without sound.</summary>
    public static AudioManager? AudioManager
    {
        get => t_audioManager is { IsAlive: true } ? t_audioManager : null;
        internal set => t_audioManager = value;
    }
}
