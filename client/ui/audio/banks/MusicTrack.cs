namespace Orlend.Sdk.Audio;

/// <summary>Music that is put together from its parts while it plays.</summary>
[SettingGroup]
public sealed class MusicTrack
{
    public string DefinitionId { get; set; } = "";
    public string AudioMixerGroup { get; set; } = "";
    public List<MusicPart> TrackParts { get; set; } = [];

    /// <summary>Sounds over the seam after the opening, and over changes at the end of a part.</summary>
    public MusicPart? TransitionPart { get; set; }
}

/// <summary>A stretch of music whose length counts in bars, whatever rings on after it.</summary>
[SettingGroup]
public sealed class MusicPart
{
    public AudioClip Clip { get; set; } = null!;
    public float ActiveBars { get; set; }

    /// <summary>Beats per minute.</summary>
    public float Tempo { get; set; }

    public int BeatsPerBar { get; set; } = 4;
    public PartIntensity PartIntensity { get; set; }

    /// <summary>Seconds until the part is silent when the music stops.</summary>
    public float FadeOut { get; set; } = .1f;

    /// <summary>The clip rings on into the next part.</summary>
    public bool TrailOff { get; set; }
}

public enum PartIntensity
{
    Any = 0,
    Low = 1,
    Medium = 2,
    High = 3,

    /// <summary>Opens a track.</summary>
    Start = 4,
}
