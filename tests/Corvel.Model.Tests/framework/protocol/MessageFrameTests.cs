/*
 * Checks the binary message frames: a builder writes values in order and a reader returns them in
 * that same order. Besides the round trip, the tests cover frames lying one behind another, the
 * size limit, and damaged or lying input. A bad frame must end in FormatException or
 * ArgumentException, without large allocations.
 */
namespace Corvel.Model.Tests.Framework;

public sealed class MessageFrameTests
{
    [Fact]
    public void AHeartbeatIsSixBytes()
    {
        using var builder = BroxMessageBuilder.Command();
        Assert.Equal("00 01 00 00 00 01", Hex(builder.Write(PlatformCommand.Heartbeat).BuildCopy()));
    }

    [Fact]
    public void EverythingComesBackAsItWasWritten()
    {
        var id = Guid.Parse("00112233-4455-6677-8899-aabbccddeeff");
        using var builder = BroxMessageBuilder.CommandResponse(-7);
        // Reads below must follow this order exactly. The byte array is written from offset 1 with
        // length 2, so [2, 3] comes back.
        var frame = builder.Write(true).Write((short)-2).Write(ushort.MaxValue).Write(-3).Write(uint.MaxValue).Write(ulong.MaxValue)
            .Write(id).Write("").Write("Ärger 🔥").Write(["a", "b"]).Write(new Dictionary<string, string> { ["k"] = "v" })
            .Write(new byte[] { 1, 2, 3 }, 1, 2).WriteRaw([9, 8], 0, 2).BuildCopy();

        // The first three groups of the Guid are stored with their low byte first, the order that
        // Guid.ToByteArray also uses.
        Assert.Contains("33 22 11 00 55 44 77 66 88 99 AA BB CC DD EE FF", Hex(frame));
        var reader = new BroxMessageReader(frame);
        Assert.Equal((-7L, true, (short)-2, ushort.MaxValue, -3, uint.MaxValue, ulong.MaxValue, id),
            (reader.ReadInt64(), reader.ReadBool(), reader.ReadInt16(), reader.ReadUInt16(), reader.ReadInt32(), reader.ReadUInt32(), reader.ReadUInt64(), reader.ReadGuid()));
        Assert.Equal(("", "Ärger 🔥"), (reader.ReadString(), reader.ReadString()));
        Assert.Equal(["a", "b"], reader.ReadStringArray());
        Assert.Equal("v", reader.ReadDictionary()["k"]);
        Assert.Equal([2, 3], reader.ReadBytes().ToArray());
        // WriteRaw stores no length, so the reader has to be told how many bytes to take.
        Assert.Equal([9, 8], reader.ReadBytesCopy(2));
        Assert.False(reader.HasMoreData);
        // At the end of the data, a string reads as empty and is no error.
        Assert.Equal("", reader.ReadString());
    }

    [Fact]
    public void FramesBehindOneAnotherAreReadOneByOne()
    {
        byte[] Frame(string text)
        {
            using var builder = BroxMessageBuilder.Package(100);
            return builder.Write(text).BuildCopy();
        }

        var first = new BroxMessageReader([.. Frame("one"), .. Frame("two")]);
        Assert.Equal("one", first.ReadString());
        // The reader stops at the end of its own frame even though more bytes follow in the array.
        Assert.False(first.HasMoreData);
        // The next frame gets a reader of its own, which finds nothing behind it.
        Assert.True(first.TryReadNextMessage(out var second));
        Assert.Equal("two", second!.ReadString());
        Assert.False(second.TryReadNextMessage(out _));
    }

    [Fact]
    public void AMessageThatIsTooLongIsRefused()
    {
        using var builder = BroxMessageBuilder.Package(20);
        // Twelve bytes are fewer than 20, but the limit also counts what the frame adds around
        // them.
        Assert.Throws<InvalidOperationException>(() => builder.Write(new byte[12]));
    }

    /// <summary>Whoever sends ten bytes cannot make the game set aside room for a hundred million texts.</summary>
    [Fact]
    public void ACountIsNotBelievedBeyondTheBytesThatCame()
    {
        using var builder = BroxMessageBuilder.Package(100);
        // The number is read as a count, though only four bytes follow it. Room for that many
        // string references would take 800 million bytes on a 64-bit system, far above the million
        // allowed below.
        var frame = builder.Write(100_000_000).Write(0).BuildCopy();
        var before = GC.GetAllocatedBytesForCurrentThread();

        Assert.Throws<FormatException>(() => new BroxMessageReader(frame).ReadStringArray());
        Assert.Throws<FormatException>(() => new BroxMessageReader(frame).ReadBytesCopy());

        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 1_000_000);
    }

    /// <summary>The network can send anything: each frame is read or refused, and no count is believed.</summary>
    [Fact]
    public void DamagedFramesAreErrorsAndNothingElse()
    {
        using var builder = BroxMessageBuilder.CommandResponse(1);
        var good = builder.Write("text").Write(["a", "b"]).Write(new Dictionary<string, string> { ["k"] = "v" }).Write(new byte[9]).BuildCopy();
        // The fixed seed repeats the same damage on every run, so a failure can be reproduced.
        var random = new RandomModel(1);
        for (var i = 0; i < 100_000; i++)
        {
            // The upper limit is exclusive, so +1 lets the whole frame through at times. Slicing
            // copies the array, which keeps the good frame intact for the next round.
            var frame = good[..random.Next(0, good.Length + 1)];
            // Makes up to three changes; an empty frame is skipped because Next(0) throws.
            for (var changes = random.Next(4); changes > 0 && frame.Length > 0; changes--)
                frame[random.Next(frame.Length)] = (byte)random.Next(256);
            try
            {
                // Creating the reader belongs inside the try, since a frame that was cut short may
                // be refused right here.
                var reader = new BroxMessageReader(frame);
                reader.ReadInt64();
                reader.ReadString();
                reader.ReadStringArray();
                reader.ReadDictionary();
                reader.ReadBytesCopy();
            }
            catch (Exception exception) when (exception is FormatException or ArgumentException)
            {
                // Refused, as it should be; anything else fails the test.
            }
        }
    }

    static string Hex(byte[] bytes) => BitConverter.ToString(bytes).Replace('-', ' ');
}
