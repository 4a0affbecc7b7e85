namespace Corvel.Engine;

using Concentus;
using Concentus.Enums;

/// <summary>
/// Our container for compressed sounds. It knows the exact number of samples, so that parts of music join without a gap:
/// "BSND", version, channels, samples (32 bits), samples to skip at the start (16 bits), then packets of 20 ms,
/// each behind its length (16 bits), up to the end of the file.
/// </summary>
public static class SoundFile
{
    public const int Rate = 48000;
    public const string Extension = ".sound";

    internal const int PacketSamples = Rate / 50;
    const int LargestPacket = 4000;
    internal const int HeaderBytes = 12;
    const byte Version = 1;

    /// <summary>Compresses one array of samples for each channel.</summary>
    public static void Write(Stream file, float[][] channels, int bitsPerSecond)
    {
        using var encoder = OpusCodecFactory.CreateEncoder(Rate, channels.Length, OpusApplication.OPUS_APPLICATION_AUDIO);
        encoder.Bitrate = bitsPerSecond;
        encoder.Complexity = 10;

        using var writer = new BinaryWriter(file);
        writer.Write("BSND"u8);
        writer.Write(Version);
        writer.Write((byte)channels.Length);
        writer.Write(channels[0].Length);
        writer.Write((ushort)encoder.Lookahead);

        var samples = new float[PacketSamples * channels.Length];
        var packet = new byte[LargestPacket];
        for (var start = 0; start < channels[0].Length + encoder.Lookahead; start += PacketSamples)
        {
            Interleave(channels, start, samples);
            var length = encoder.Encode(samples, PacketSamples, packet, packet.Length);
            writer.Write((ushort)length);
            writer.Write(packet, 0, length);
        }
    }

    /// <summary>Reads the head of a file and sees whether all of it is there; the packets stay compressed.</summary>
    public static (int Channels, int Samples) ReadHead(ReadOnlySpan<byte> file)
    {
        if (file.Length < HeaderBytes || !file.StartsWith("BSND"u8))
            throw new InvalidDataException("This is no sound file: it does not begin with BSND.");
        if (file[4] != Version)
            throw new InvalidDataException($"The sound file has version {file[4]}, this program reads {Version}. Make the sounds anew.");
        var samples = BitConverter.ToInt32(file[6..]);
        if (file[5] is not (1 or 2) || samples < 0)
            throw new InvalidDataException("The head of the sound file is damaged.");

        // A damaged length in the head must not decide what is allocated.
        var room = -(long)BitConverter.ToUInt16(file[10..]);
        for (var at = HeaderBytes; at < file.Length; room += PacketSamples)
        {
            if (at + 2 > file.Length || (at += 2 + BitConverter.ToUInt16(file[at..])) > file.Length)
                throw new InvalidDataException("The sound file ends amid a packet.");
        }
        if (room < samples) throw new InvalidDataException("The sound file is shorter than its head says.");
        return (file[5], samples);
    }

    /// <summary>Decompresses to 16-bit samples, channels side by side.</summary>
    public static short[] Decode(byte[] file)
    {
        var reader = new SoundReader(file);
        var sound = new short[reader.Length * reader.Channels];
        for (var rest = sound.AsSpan(); !rest.IsEmpty;)
        {
            var next = reader.Read();
            if (next.IsEmpty) throw new InvalidDataException("The sound file is shorter than its head says.");
            next.CopyTo(rest);
            rest = rest[next.Length..];
        }
        return sound;
    }

    static void Interleave(float[][] channels, int start, float[] into)
    {
        for (var i = 0; i < PacketSamples; i++)
        for (var channel = 0; channel < channels.Length; channel++)
        {
            var at = start + i;
            into[i * channels.Length + channel] = at < channels[channel].Length ? channels[channel][at] : 0;
        }
    }
}
