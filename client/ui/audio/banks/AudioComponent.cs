namespace Orlend.Sdk.Audio;

/// <summary>One sound and how it varies from one time to the next. Times are in seconds.</summary>
[SettingGroup]
public sealed class AudioComponent
{
    /// <summary>Instances are counted by this name.</summary>
    public string DefinitionId { get; set; } = "";

    /// <summary>The only clip of most components.</summary>
    public AudioClip? Clip
    {
        get => Clips is [var only] ? only : null;
        set => Clips = value is null ? [] : [value];
    }

    /// <summary>One of them is picked each time.</summary>
    public List<AudioClip> Clips { get; set; } = [];

    public float Volume { get; set; } = 1;
    public float FadeIn { get; set; }
    public float FadeOut { get; set; } = .1f;
    public float PitchMin { get; set; } = 1;
    public float PitchMax { get; set; } = 1;
    public float PanMin { get; set; }
    public float PanMax { get; set; }

    /// <summary>No more than these sound at a time.</summary>
    public int MaximumInstance { get; set; } = 3;

    /// <summary>The least time between two starts.</summary>
    public float MinimumDelay { get; set; } = .01f;

    /// <summary>How often the sound is heard at all, up to 1.</summary>
    public float Probability { get; set; } = 1;

    public float Delay { get; set; }
    public bool Loop { get; set; }

    /// <summary>The pause before each time that a loop plays; a loop of a single clip has only the first.</summary>
    public float DelayBetweenLoopsMin { get; set; }

    public float DelayBetweenLoopsMax { get; set; }

    /// <summary>Empty for the usual group of effects.</summary>
    public string OverrideMixerGroup { get; set; } = "";

    /// <summary>Gives the memory back after each play.</summary>
    public bool DynamicUnload { get; set; }
}
