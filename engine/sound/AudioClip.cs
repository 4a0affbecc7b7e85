namespace Corvel.Engine;

/// <summary>
/// A sound that sources can play. A short one is decompressed when somebody needs it; a long one stays compressed, and each
/// source decompresses what it is playing.
/// </summary>
public sealed class AudioClip : IAsset
{
    /// <summary>A second takes 190 KB.</summary>
    const int LongestHeld = 5 * SoundFile.Rate;

    readonly byte[]? file;
    readonly Lock gate = new();
    volatile short[]? samples;

    /// <summary>A clip from the bytes of a sound file.</summary>
    public AudioClip(string name, byte[] file)
    {
        this.file = file;
        Name = name;
        (Channels, Length) = SoundFile.ReadHead(file);
    }

    /// <summary>A clip from samples, channels side by side.</summary>
    public AudioClip(string name, int channels, short[] samples)
    {
        this.samples = samples;
        Name = name;
        Channels = channels;
        Length = samples.Length / channels;
    }

    public string Name { get; }

    public int Channels { get; }

    /// <summary>In samples of one channel.</summary>
    public int Length { get; }

    public double Seconds => (double)Length / SoundFile.Rate;

    /// <summary>Nothing is left to do before it can be heard.</summary>
    public bool IsReady => IsStreamed || samples != null;

    bool IsStreamed => file != null && Length > LongestHeld;

    /// <summary>Decompresses a short sound; may be called from a worker thread ahead of playing.</summary>
    public void Load()
    {
        if (IsReady) return;
        lock (gate) samples ??= SoundFile.Decode(file!);
    }

    /// <summary>Decompresses what of these is not ready yet, while the game goes on.</summary>
    public static Task LoadAsync(IEnumerable<AudioClip> clips) =>
        Task.WhenAll(clips.Where(clip => !clip.IsReady).Distinct().Select(clip => Task.Run(clip.Load)));

    /// <summary>Its samples for one who plays it once.</summary>
    internal PlayedSamples Open()
    {
        if (IsStreamed) return new(this, file!);
        Load();
        return new(this, samples!);
    }

    /// <summary>Gives the memory of the samples back. A sound that is playing goes on.</summary>
    public void Unload()
    {
        if (file != null) samples = null;
    }

    public override string ToString() => Name;
}
