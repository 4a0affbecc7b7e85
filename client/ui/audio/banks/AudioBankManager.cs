namespace Orlend.Sdk.Audio;

/// <summary>
/// Makes the sounds of banks available. What several banks contain stays until the last of them goes; the first one's version
/// is heard.
/// </summary>
public sealed class AudioBankManager(AudioEventManager audioEventManager, MusicManager musicManager)
{
    readonly Dictionary<string, AudioBank> _loadedBanks = [];

    public IReadOnlyDictionary<string, AudioBank> LoadedBanks => _loadedBanks;

    /// <param name="preloadAudioClips">Decompresses all effects now, so that none has to wait for it.</param>
    public void Add(AudioBank bank, bool preloadAudioClips = false)
    {
        foreach (var clip in Register(bank))
            if (preloadAudioClips) clip.Load();
    }

    /// <summary>Decompresses effects and music while the game goes on.</summary>
    public Task AddAsync(AudioBank bank) =>
        AudioClip.LoadAsync(Register(bank).Concat(bank.MusicTracks.SelectMany(track => track.TrackParts).Select(part => part.Clip)));

    public void Remove(string bankName)
    {
        if (_loadedBanks.Remove(bankName, out var bank)) Unload(bank);
        else Log.Debug("Trying to unload a bank that isn't loaded.");
    }

    public void Clear()
    {
        foreach (var bank in _loadedBanks.Values) Unload(bank);
        _loadedBanks.Clear();
    }

    /// <summary>Gives the clips of the effects that nobody had brought before.</summary>
    List<AudioClip> Register(AudioBank bank)
    {
        if (!_loadedBanks.TryAdd(bank.DefinitionId, bank))
        {
            Log.Debug("Trying to load bank that is already loaded.");
            return [];
        }
        var clips = new List<AudioClip>();
        foreach (var audioEvent in bank.AudioEvents)
        {
            if (!audioEventManager.AvailableEvents.Add(audioEvent.DefinitionId, audioEvent)) continue;
            clips.AddRange(audioEvent.Clips);
            foreach (var component in audioEvent.AudioComponents) CheckMixerGroup(component.OverrideMixerGroup);
        }
        foreach (var track in bank.MusicTracks)
            if (musicManager.AvailableTracks.Add(track.DefinitionId, track)) CheckMixerGroup(track.AudioMixerGroup);
        return clips;
    }

    void Unload(AudioBank bank)
    {
        foreach (var audioEvent in bank.AudioEvents)
            if (audioEventManager.AvailableEvents.Remove(audioEvent.DefinitionId) is { } gone)
                foreach (var clip in gone.Clips) clip.Unload();
        foreach (var track in bank.MusicTracks)
            if (musicManager.AvailableTracks.Remove(track.DefinitionId) is { } gone)
                foreach (var part in gone.TrackParts) part.Clip.Unload();
    }

    static void CheckMixerGroup(string name)
    {
        if (name.Length > 0 && AudioManager.FindGroup(name) is null)
            Log.Warning($"MixerGroup {name} not found when trying to load.");
    }
}
