/*
 * Pins the binary layout of a model envelope and how Load reads it. Save writes a zero byte, the
 * length of all that follows, the marker Brox, a version byte, then type name, model version and
 * payload, each behind its own length. Bytes without that start load as legacy data of the type
 * the caller names.
 */
namespace Corvel.Model.Tests.Framework;

public sealed class ModelEnvelopeTests
{
    [Fact]
    public void AnEnvelopeKeepsTypeVersionAndPayload()
    {
        var bytes = ModelEnvelope.Save(typeof(JsonSerializerTests.Sample), "1.2.3", [1, 2]);
        Assert.Equal(bytes.Length - 5, BitConverter.ToInt32(bytes, 1));
        Assert.Equal("Brox"u8.ToArray(), bytes[5..9]);

        var loaded = ModelEnvelope.Load(bytes, null);
        Assert.Equal((typeof(JsonSerializerTests.Sample), "1.2.3", false), (loaded.ModelType, loaded.ModelVersion, loaded.IsLegacyData));
        Assert.Equal([1, 2], loaded.Payload);
        Assert.Equal(bytes, loaded.Save());
    }

    /// <summary>
    /// The 1B is 27: the 32 bytes less the first byte and the four of the length.
    /// </summary>
    [Fact]
    public void TheBytesOfASavedGameNeverChange() => Assert.Equal(
        "001B00000042726F780003000000542E4D05000000312E322E33020000000102",
        Convert.ToHexString(ModelEnvelope.Save(typeof(T.M), "1.2.3", [1, 2])));

    [Theory]
    [InlineData(0)]
    [InlineData(9)]
    [InlineData(40)]
    public void BytesWithoutAnEnvelopeAreLegacyData(int length)
    {
        var loaded = ModelEnvelope.Load(new byte[length], typeof(Version));
        Assert.Equal((true, "0.0.0", typeof(Version)), (loaded.IsLegacyData, loaded.ModelVersion, loaded.ModelType));
    }

    [Fact]
    public void AnEnvelopeOfTheFutureOrCutShortIsRefused()
    {
        var bytes = ModelEnvelope.Save(typeof(JsonSerializerTests.Sample), "1.2.3", [1, 2]);
        // Ten bytes reach just past the version byte, so a cut from there on still looks like an
        // envelope and must throw, not pass as legacy data.
        for (var length = 10; length < bytes.Length; length++)
            Assert.Throws<FormatException>(() => ModelEnvelope.Load(bytes[..length], null));
        // Byte 9 follows the marker and holds the envelope version, which Save writes as 0.
        bytes[9] = 1;
        Assert.Equal("Unknown envelope version 1", Assert.Throws<NewerDataException>(() => ModelEnvelope.Load(bytes, null)).Message);
    }
}
