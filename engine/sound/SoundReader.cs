namespace Corvel.Engine;

using Concentus;

/// <summary>Decompresses a sound file from its start on, a packet at a time.</summary>
sealed class SoundReader
{
    readonly byte[] file;
    readonly IOpusDecoder decoder;
    readonly short[] packet;
    int at = SoundFile.HeaderBytes;
    int skip;
    int rest;

    public SoundReader(byte[] file)
    {
        this.file = file;
        (Channels, Length) = SoundFile.ReadHead(file);
        decoder = OpusCodecFactory.CreateDecoder(SoundFile.Rate, Channels);
        packet = new short[SoundFile.PacketSamples * Channels];
        skip = BitConverter.ToUInt16(file, 10) * Channels;
        rest = Length * Channels;
    }

    public int Channels { get; }

    /// <summary>In samples of one channel.</summary>
    public int Length { get; }

    /// <summary>The next samples, channels side by side, until the next call; none at the end.</summary>
    public ReadOnlySpan<short> Read()
    {
        while (rest > 0 && at < file.Length)
        {
            var length = BitConverter.ToUInt16(file, at);
            var decoded = decoder.Decode(file.AsSpan(at + 2, length), packet, SoundFile.PacketSamples) * Channels;
            at += 2 + length;
            var from = Math.Min(skip, decoded);
            skip -= from;
            var count = Math.Min(decoded - from, rest);
            rest -= count;
            if (count > 0) return packet.AsSpan(from, count);
        }
        return [];
    }
}
