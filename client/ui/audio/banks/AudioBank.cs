namespace Orlend.Sdk.Audio;

/// <summary>Sounds and music that are loaded together.</summary>
public sealed class AudioBank : DataAsset
{
    public string DefinitionId { get; set; } = "";
    public List<AudioEvent> AudioEvents { get; set; } = [];
    public List<MusicTrack> MusicTracks { get; set; } = [];

    /// <summary>A component without a name has that of its event.</summary>
    protected override void OnLoaded()
    {
        foreach (var audioEvent in AudioEvents)
            foreach (var component in audioEvent.AudioComponents)
                if (component.DefinitionId.Length == 0) component.DefinitionId = audioEvent.DefinitionId;
    }
}

/// <summary>What sounds when something happens: one or more components at once.</summary>
[SettingGroup]
public sealed class AudioEvent
{
    public string DefinitionId { get; set; } = "NewEvent";
    public List<AudioComponent> AudioComponents { get; set; } = [];

    /// <summary>Must not be drowned: all music that is asked for meanwhile waits for its end.</summary>
    public bool HoldsMusic { get; set; }

    internal IEnumerable<AudioClip> Clips => AudioComponents.SelectMany(component => component.Clips);
}
