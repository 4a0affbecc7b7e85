namespace Corvel.Engine;

/// <summary>A sound that sources can play. It is kept compressed until somebody needs its samples.</summary>
public sealed class AudioClip : IAsset
{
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

    public bool IsLoaded => samples != null;

    /// <summary>Decompresses the samples; may be called from a worker thread ahead of playing.</summary>
    public short[] Load()
    {
        if (samples is { } ready) return ready;
        lock (gate) return samples ??= SoundFile.Decode(file!);
    }

    /// <summary>Gives the memory of the samples back. A sound that is playing goes on.</summary>
    public void Unload()
    {
        if (file != null) samples = null;
    }

    public override string ToString() => Name;
}
