namespace Orlend.Sdk.Audio;

/// <summary>The faders of the mixer, and how many sounds play at a time.</summary>
public sealed class AudioConfigurationData : DataAsset
{
    /// <summary>Parents stand before their children.</summary>
    public List<MixerGroup> MixerGroups { get; set; } = [];

    public List<MixerSnapshot> MixerSnapshots { get; set; } = [];
    public string DefaultOneShotMixerGroup { get; set; } = "";
    public string DefaultLoopingMixerGroup { get; set; } = "";
    public int OneShotAudioSourcePoolSize { get; set; } = 10;
    public int LoopingAudioSourcePoolSize { get; set; } = 10;
    public PoolOverloadMode PoolOverload { get; set; } = PoolOverloadMode.Steal;
    public AudioSourceSettings AudioSourceSettings { get; set; } = new();
}

/// <summary>How sounds with a place fade with their distance from the middle of the picture, in units of the world.</summary>
[SettingGroup]
public sealed class AudioSourceSettings
{
    /// <summary>From here on they get softer.</summary>
    public float MinDistance { get; set; } = 1;

    /// <summary>Here they are silent.</summary>
    public float MaxDistance { get; set; } = 500;
}

[SettingGroup]
public sealed class MixerGroup
{
    public string Name { get; set; } = "";

    /// <summary>Empty for a group right below the master.</summary>
    public string Parent { get; set; } = "";
}

/// <summary>The groups that are silent; the others are as loud as they were recorded.</summary>
[SettingGroup]
public sealed class MixerSnapshot
{
    public string Name { get; set; } = "";
    public List<string> Silent { get; set; } = [];
}

/// <summary>What happens to a new sound when too many play already.</summary>
public enum PoolOverloadMode
{
    /// <summary>It gets a source of its own, which stays.</summary>
    Append = 0,

    /// <summary>It replaces the oldest one.</summary>
    Steal = 1,
}
