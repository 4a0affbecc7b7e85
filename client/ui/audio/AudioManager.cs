namespace Orlend.Sdk.Audio;

/// <summary>Plays sounds and music by the names that the loaded banks give them.</summary>
public sealed class AudioManager : Component
{
    readonly Dictionary<string, float> _mutedParameterValues = [];

    /// <summary>Read when the component wakes; without it there is no sound.</summary>
    public AudioConfigurationData? SetConfig { get; set; }

    /// <summary>The mixer's clock as it stood when this frame began.</summary>
    public double DspTime { get; private set; }

    public AudioBankManager Banks { get; private set; } = null!;
    public AudioEventManager Events { get; private set; } = null!;
    public MusicManager Music { get; private set; } = null!;
    public AudioLogger Logger { get; } = new();

    internal AudioConfigurationData Configuration { get; private set; } = null!;

    static AudioMixer Mixer => World.Current.Audio;

    public void Init(AudioConfigurationData config)
    {
        Configuration = config;
        foreach (var group in config.MixerGroups) Mixer.AddGroup(group.Name, FindGroup(group.Parent) ?? Mixer.Master);
        foreach (var snapshot in config.MixerSnapshots)
            Mixer.AddSnapshot(new(snapshot.Name, config.MixerGroups.ToDictionary(
                group => group.Name, group => snapshot.Silent.Contains(group.Name) ? AudioGroup.Silence : 0)));
        DspTime = Mixer.Now;
        Events = new(this);
        Music = new(this);
        Banks = new(Events, Music);
    }

    /// <summary>Silences a group of the mixer, or gives it back the level that it had.</summary>
    public void SetMute(string parameterName, bool mute)
    {
        if (FindGroup(parameterName) is not { } group) return;
        if (mute) _mutedParameterValues.TryAdd(parameterName, group.Volume);
        if (mute) group.Volume = AudioGroup.Silence;
        else if (_mutedParameterValues.Remove(parameterName, out var volume)) group.Volume = volume;
    }

    public void TransitionToSnapshot(string snapshotName, float timeToReach)
    {
        if (!Mixer.TransitionTo(snapshotName, timeToReach))
            throw new InvalidOperationException($"AudioManager TransitionToSnapshot could not find snapshot {snapshotName}");
    }

    /// <summary>What is heard fades out, and nothing can be played until there are banks again.</summary>
    public void EndSession()
    {
        Music.StopAll(immediate: false);
        Events.StopAll(immediate: false);
        Banks.Clear();
    }

    protected override void OnWake()
    {
        if (SetConfig is null) return;
        Init(SetConfig);
        AudioComponentBase.AudioManager = this;
    }

    protected override void OnUpdate()
    {
        if (Events is null) return;
        DspTime = Mixer.Now;
        Events.Update();
        Music.Update();
    }

    /// <summary>None when the mixer has no such group.</summary>
    internal static AudioGroup? FindGroup(string name) => name.Length == 0 ? null : Mixer.FindGroup(name);
}
