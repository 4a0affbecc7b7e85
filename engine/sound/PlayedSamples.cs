namespace Corvel.Engine;

/// <summary>The samples of a clip around the place that is being played. Of a long clip there is one packet at a time.</summary>
sealed class PlayedSamples
{
    readonly AudioClip clip;
    readonly byte[]? file;
    readonly short[] samples;
    SoundReader? reader;
    bool isDamaged;

    /// <summary>The samples that are here, counted in one channel.</summary>
    int start, end;

    public PlayedSamples(AudioClip clip, short[] all) => (this.clip, samples, end) = (clip, all, clip.Length);

    public PlayedSamples(AudioClip clip, byte[] file)
    {
        (this.clip, this.file) = (clip, file);
        // The last one of the packet before stays, since a place may lie between two samples.
        samples = new short[(SoundFile.PacketSamples + 1) * clip.Channels];
    }

    /// <summary>The level at a place of the clip, which may lie between two samples.</summary>
    public float At(double position, int channel)
    {
        var index = (int)position;
        var fraction = (float)(position - index);
        if (fraction == 0) return Sample(index, channel);
        var next = Sample(Math.Min(index + 1, clip.Length - 1), channel);
        return float.Lerp(Sample(index, channel), next, fraction);
    }

    short Sample(int index, int channel)
    {
        if (index < start || reader is null && file is not null) (reader, start, end) = (new(file!), 0, 0);
        while (index >= end) ReadOn();
        return samples[(index - start) * clip.Channels + channel];
    }

    void ReadOn()
    {
        if (end > 0) samples.AsSpan((end - 1 - start) * clip.Channels, clip.Channels).CopyTo(samples);
        start = Math.Max(0, end - 1);
        var room = samples.AsSpan((end - start) * clip.Channels);
        var read = ReadPacket();
        read.CopyTo(room);
        // What a damaged file lacks is silence.
        if (read.IsEmpty) room.Clear();
        end += (read.IsEmpty ? room : read).Length / clip.Channels;
    }

    ReadOnlySpan<short> ReadPacket()
    {
        if (isDamaged) return [];
        try
        {
            return reader!.Read();
        }
        catch (Exception exception)
        {
            // The sound device's thread is not ours: a failure there would end the program.
            isDamaged = true;
            Log.Error($"The sound {clip.Name} is damaged and falls silent", exception);
            return [];
        }
    }
}
