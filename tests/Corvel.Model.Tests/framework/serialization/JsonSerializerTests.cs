/*
 * Checks the JSON serializer: which values it writes, how payloads carry their type, and how
 * errors are reported. Plain methods handle JSON alone, while the typed ones put the type name in
 * front so that a reader can find the class again. Sample is the class most tests send through;
 * the last test inspects the serializer's whole assembly instead.
 */
namespace Corvel.Model.Tests.Framework;

using System.Reflection;
using System.Text;
using Newtonsoft.Json;
using JsonSerializer = Orlend.Sdk.Serializers.JsonSerializer;

public sealed class JsonSerializerTests
{
    readonly JsonSerializer serializer = new();

    public sealed class Sample : IBroxSerializable
    {
        /// <summary>
        /// The initial value differs from the int default on purpose: it shows which of the two the
        /// serializer leaves out.
        /// </summary>
        public int Lives = 3;
        public string? Text;
        public FixedPoint Power;
        public FixedVec2 Place;
        public int Twice => Lives * 2;
        public ModelRef<IModel>? Friend;
        public RandomModel? Luck;
    }

    [Fact]
    public void OnlyWhatDiffersFromItsDefaultIsWritten()
    {
        // 1.5 is stored as 1.5 × 65536 = 98304; Y is zero and is left out.
        Assert.Equal("""{"X":{"Value":98304}}""", Json(new FixedVec2(1.5, 0)));
        Assert.Equal("""{"Lives":3,"Text":"2020-01-01T00:00:00Z"}""", Json(new Sample { Text = "2020-01-01T00:00:00Z" }));
        // Lives is 0 in the text, the default of int, so it is skipped on reading and the initial
        // 3 remains. The read-only Twice and the unknown name are passed over without an error.
        Assert.Equal(3, serializer.Deserialize<Sample>("""{"Lives":0,"Twice":9,"Unknown":{}}"""u8.ToArray())!.Lives);
    }

    [Fact]
    public void ASavedGeneratorGoesOnWhereItWas()
    {
        var luck = new RandomModel(5);
        luck.Next(10);
        // Must be saved before the next draw, or the restored generator would be one number ahead
        // of the one it is compared with.
        var saved = serializer.SerializeWithType(new Sample { Luck = luck });
        Assert.Equal(luck.Next(), serializer.DeserializeWithType<Sample>(saved)!.Luck!.Next());
    }

    [Fact]
    public void ATypedPayloadNamesItsType()
    {
        var sample = new Sample { Text = "a" };
        var payload = serializer.SerializeWithType(sample);
        var name = typeof(Sample).FullName!;
        // Layout: the length of the name in four bytes, lowest first, then the name, then the
        // JSON. One byte plus three zeros is enough while the name stays under 256 bytes.
        Assert.Equal([(byte)name.Length, 0, 0, 0, .. Encoding.UTF8.GetBytes(name), .. serializer.Serialize(sample)], payload);
        Assert.Equal(payload, serializer.Pack(typeof(Sample), serializer.ExtractPayload(payload)));
        Assert.Equal(typeof(Sample), serializer.ExtractType(payload));
    }

    [Fact]
    public void ReferencesInsideAReadObjectAreReported()
    {
        var payload = serializer.Pack(typeof(Sample), """{"Friend":{"RefId":5}}"""u8.ToArray());
        var captured = serializer.DeserializeAndCapture(payload);
        // The captured entry is the very reference inside the result, so attaching it also
        // completes the object.
        Assert.Same(((Sample)captured.Result!).Friend, Assert.Single(captured.CapturedModelRefs));
        Assert.Empty(captured.CapturedContentRefs);
    }

    [Fact]
    public void JsonValuesMayStandOneAfterAnother()
    {
        // Values may follow each other directly or after a line break, with no array around them;
        // empty input gives an empty list.
        var samples = serializer.DeserializeList<Sample>("{\"Lives\":1}{\"Lives\":2}\n{\"Lives\":4}"u8.ToArray());
        Assert.Equal([1, 2, 4], samples.Select(sample => sample.Lives));
        Assert.Empty(serializer.DeserializeList<Sample>([]));
    }

    [Fact]
    public void FailuresNameTheTypeEvenWhenTheInputIsNoText()
    {
        // The byte 0xFF can't occur in UTF-8, so building the error from such input must not fail
        // in turn.
        var failure = Assert.Throws<SdkSerializerException>(() => serializer.DeserializeList<Sample>([0xFF, 0xFE, 0x7B, 0xC3]));
        Assert.Equal(typeof(Sample).FullName, failure.TypeName);
        // Three bytes are too few for the length in front, so no type name can be read and the
        // message says Unknown.
        Assert.Contains("Unknown", Assert.Throws<SdkSerializerException>(() => serializer.DeserializeWithType([1, 2, 3])).Message);
        // Version does not implement IBroxSerializable; the actual cause is kept as the inner
        // exception.
        Assert.IsType<NotSupportedException>(
            Assert.Throws<SdkSerializerException>(() => serializer.SerializeWithType(new Version(1, 2))).InnerException);
        // 65 arrays inside one another are refused as too deep.
        var deep = Encoding.UTF8.GetBytes(new string('[', 65) + new string(']', 65));
        Assert.Throws<SdkSerializerException>(() => serializer.Deserialize<object>(deep));
    }

    [Fact]
    public void NoMarkedFieldIsReadOnlyForItWouldNeverBeSaved()
    {
        // GetFields omits private fields of base classes, but those in this assembly are visited
        // as types of their own.
        var lost = typeof(JsonSerializer).Assembly.GetTypes()
            .SelectMany(type => type.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic))
            .Where(field => field.IsInitOnly && field.IsDefined(typeof(JsonPropertyAttribute)));
        // Comparing joined names with an empty text makes a failure list the fields concerned.
        Assert.Equal("", string.Join("\n", lost.Select(field => $"{field.DeclaringType}.{field.Name}")));
    }

    string Json(object value) => Encoding.UTF8.GetString(serializer.Serialize(value));
}
