/*
 * Turns objects into JSON bytes and back, plain or behind a type prefix. Writing fills one buffer
 * that calls hand on to each other, and copies the result out. Typed reading splits the name from
 * the JSON, looks it up among this instance's extra types and then the registered ones, and gives
 * the rest to the library. The capturing reads also hang a context on the serializer, in which the
 * contract resolver's callbacks collect models and references. An extra type must be added before
 * a payload of that type is packed or looked up.
 */
namespace Orlend.Sdk.Serializers;

using System.Buffers.Binary;
using System.Runtime.Serialization;
using System.Text;
using Newtonsoft.Json;
using Library = Newtonsoft.Json.JsonSerializer;

/// <summary>
/// The one way in which models, commands, messages and content become bytes. A typed payload is the length of the type's
/// full name, that name, and the object's JSON up to the end; only registered types may travel so.
/// </summary>
public class JsonSerializer : ISerializer
{
    const string UnknownType = "Unknown";
    const int LengthSize = sizeof(int);

    static readonly UTF8Encoding Utf8 = new(encoderShouldEmitUTF8Identifier: false, throwOnInvalidBytes: true);

    /// <summary>
    /// Members that hold their type's default are left out, so a number that a constructor sets to
    /// 5 and that was 0 when saved reads back as 5. Text that looks like a date stays text, and
    /// reading fails on JSON nested deeper than 64 levels. The resolver is shared because it caches
    /// the contract of each type.
    /// </summary>
    static readonly JsonSerializerSettings Settings = new()
    {
        ContractResolver = new ResolvableItemContractResolver(),
        DefaultValueHandling = DefaultValueHandling.Ignore,
        DateParseHandling = DateParseHandling.None,
        MaxDepth = 64,
    };

    /// <summary>
    /// The scan of the assemblies waits until a name is looked up that the extra types lack.
    /// </summary>
    static readonly Lazy<Dictionary<string, Type>> Types = new(FindRegisteredTypes);

    readonly Dictionary<string, Type> _extraTypes = [];

    /// <summary>Who has played for years is saved in a megabyte, again and again: the room for it is kept.</summary>
    static MemoryStream? _room;

    /// <summary>Lets another type travel under its own name.</summary>
    public JsonSerializer WithExtraType<T>()
    {
        _extraTypes[typeof(T).FullName!] = typeof(T);
        return this;
    }

    // --- Writing ---

    public byte[] Serialize(object obj)
    {
        // Checked outside the try, so a null argument surfaces as itself and not wrapped as a
        // serializer failure.
        ArgumentNullException.ThrowIfNull(obj);
        try
        {
            return Write(obj, prefix: []);
        }
        catch (Exception exception)
        {
            throw Unwritable(obj, "(N/A)", exception);
        }
    }

    public byte[] SerializeWithType(object obj)
    {
        ArgumentNullException.ThrowIfNull(obj);
        try
        {
            // The runtime type is named, not the type the caller declared. The prefix is made
            // inside the try, so an unregistered type also ends in an SdkSerializerException.
            return Write(obj, TypePrefix(obj.GetType()));
        }
        catch (Exception exception)
        {
            throw Unwritable(obj, "(n/a)", exception);
        }
    }

    /// <summary>Makes a typed payload from JSON that exists already.</summary>
    public byte[] Pack(Type type, byte[] json) => [.. TypePrefix(type), .. json];

    // --- Reading plain JSON ---

    public T? Deserialize<T>(byte[] data) => Wrap("type", typeof(T), data, () =>
    {
        using var reader = Open(data, Encoding.UTF8);
        return CreateSerializer().Deserialize<T>(reader);
    });

    /// <summary>Reads JSON values that stand one after another.</summary>
    public List<T> DeserializeList<T>(byte[] data) => Wrap("list of type", typeof(T), data, () =>
        ReadValues(data, CreateSerializer, typeof(T)).Cast<T>().ToList());

    public List<T> DeserializeListWithConverter<T>(byte[] data, IEnumerable<JsonConverter> converters) =>
        Wrap("list of type", typeof(T), data, () =>
        {
            // One serializer serves all the values here, so the converters are added once.
            var serializer = CreateSerializer();
            foreach (var converter in converters)
                serializer.Converters.Add(converter);
            // The list is filled before Wrap returns; a lazy sequence would fail later, outside
            // its catch.
            return ReadValues(data, () => serializer, typeof(T)).Cast<T>().ToList();
        });

    public object?[] DeserializeArray(byte[] data, Type elementType) => Wrap("list of type", elementType, data, () =>
        ReadValues(data, CreateSerializer, elementType).ToArray());

    // --- Reading typed payloads ---

    public Type ExtractType(byte[] data)
    {
        var name = ReadTypeName(data, out _);
        ValidateType(name);
        return FindType(name)!;
    }

    /// <summary>
    /// The name is skipped without being looked up: after a name of 10 bytes the copy starts at
    /// index 14.
    /// </summary>
    public byte[] ExtractPayload(byte[] data) => data[(LengthSize + BinaryPrimitives.ReadInt32LittleEndian(data))..];

    public T? DeserializeWithType<T>(byte[] data) => (T?)DeserializeWithType(data);

    public object? DeserializeWithType(byte[] data)
    {
        var typeName = UnknownType;
        try
        {
            // The name is assigned before it is validated, so the error can tell which type was
            // refused; it stays at Unknown only if the prefix cannot be read.
            typeName = ReadTypeName(data, out var json);
            ValidateType(typeName);
            using var reader = Open(json, Encoding.UTF8);
            return CreateSerializer().Deserialize(reader, FindType(typeName));
        }
        catch (Exception exception)
        {
            throw new SdkSerializerException($"Unable to deserialize requested type (data type {typeName})", exception);
        }
    }

    /// <summary>Reads the payload as a <typeparamref name="T"/>, whatever type it names.</summary>
    public T? DeserializeWithOverrideType<T>(byte[] data)
    {
        var typeName = UnknownType;
        try
        {
            // The name only marks where the JSON starts and serves the error message. It is not
            // validated, so it may belong to a type that is not registered.
            typeName = ReadTypeName(data, out var json);
            using var reader = Open(json, Encoding.UTF8);
            return CreateSerializer().Deserialize<T>(reader);
        }
        catch (Exception exception)
        {
            throw new SdkSerializerException(
                $"Unable to deserialize type {typeof(T).FullName} (data type {typeName}) from JSON.",
                typeof(T).FullName!, Encoding.UTF8.GetString(data), exception);
        }
    }

    // --- Reading with capture ---

    public DeserializationCaptureResult DeserializeAndCapture(byte[] data) => DeserializeAndCapture(new ArraySegment<byte>(data));

    public DeserializationCaptureResult DeserializeAndCapture(ArraySegment<byte> data)
    {
        var typeName = UnknownType;
        try
        {
            typeName = ReadTypeName(data, out var json);
            ValidateType(typeName);
            using var reader = Open(json, Encoding.UTF8);
            return Capture(reader, FindType(typeName)!);
        }
        catch (Exception exception)
        {
            throw Uncaptured(typeName, exception);
        }
    }

    /// <summary>
    /// Decoding to a string keeps a leading byte order mark, which the JSON reader would reject, so
    /// it is trimmed.
    /// </summary>
    public DeserializationCaptureResult DeserializeAndCapture(Type type, byte[] data) =>
        DeserializeAndCapture(type, Encoding.UTF8.GetString(data).TrimStart('\uFEFF'));

    public DeserializationCaptureResult DeserializeAndCapture(Type type, string json)
    {
        try
        {
            using var reader = new JsonTextReader(new StringReader(json));
            return Capture(reader, type);
        }
        catch (Exception exception)
        {
            throw Uncaptured(type.FullName!, exception);
        }
    }

    /// <summary>
    /// Nothing is read until the caller enumerates, and a failure reaches the caller's loop
    /// unwrapped. Each value has its own capture.
    /// </summary>
    public IEnumerable<DeserializationCaptureResult> DeserializeAndCaptureMultiple(Type type, byte[] data)
    {
        using var reader = Open(data, Utf8);
        // Without this the reader throws when it meets a second value after the first.
        reader.SupportMultipleContent = true;
        while (reader.Read())
            yield return Capture(reader, type);
    }

    /// <summary>
    /// An override must return a new instance on each call, because callers add converters to it or
    /// set its context.
    /// </summary>
    protected virtual Library CreateSerializer() => Library.Create(Settings);

    // --- Steps ---

    byte[] Write(object obj, byte[] prefix)
    {
        // Taking the buffer out leaves null behind, so a write that runs at the same time makes
        // its own and the two never mix.
        var buffer = Interlocked.Exchange(ref _room, null) ?? new();
        try
        {
            buffer.Write(prefix);
            // The writer must be disposed before the copy is made, or text it still holds would be
            // missing; the buffer itself stays open.
            using (var writer = new StreamWriter(buffer, Utf8, leaveOpen: true))
                CreateSerializer().Serialize(writer, obj);
            return buffer.ToArray();
        }
        finally
        {
            // Emptying keeps the capacity and also drops what a failed write left. It comes before
            // the buffer is put back, since another thread may take it at once.
            buffer.SetLength(0);
            _room = buffer;
        }
    }

    byte[] TypePrefix(Type type)
    {
        ValidateType(type.FullName!);
        var name = Utf8.GetBytes(type.FullName!);
        var prefix = new byte[LengthSize + name.Length];
        // The length counts bytes, not characters: the name A.B gives 3, and a prefix of 7 bytes.
        BinaryPrimitives.WriteInt32LittleEndian(prefix, name.Length);
        name.CopyTo(prefix, LengthSize);
        return prefix;
    }

    static string ReadTypeName(ArraySegment<byte> data, out ArraySegment<byte> json)
    {
        // Fewer than four bytes count as length -1 and fail the same check. Subtracting from the
        // count avoids the overflow that adding to a huge length could cause. In 20 bytes a name
        // may take up to 16, which leaves the JSON empty.
        var length = data.Count < LengthSize ? -1 : BinaryPrimitives.ReadInt32LittleEndian(data);
        if (length < 0 || length > data.Count - LengthSize)
            throw new FormatException("The data ends before it has named its type.");
        json = data[(LengthSize + length)..];
        return Utf8.GetString(data.AsSpan(LengthSize, length));
    }

    /// <summary>
    /// Reads the segment in place, so the array must not change until the reader is disposed.
    /// </summary>
    static JsonTextReader Open(ArraySegment<byte> data, Encoding encoding) =>
        new(new StreamReader(new MemoryStream(data.Array!, data.Offset, data.Count), encoding));

    static IEnumerable<object?> ReadValues(byte[] data, Func<Library> serializer, Type elementType)
    {
        using var reader = Open(data, Utf8);
        reader.SupportMultipleContent = true;
        while (reader.Read())
            yield return serializer().Deserialize(reader, elementType);
    }

    /// <summary>
    /// A new context for each call keeps the captures of one value apart from the next.
    /// </summary>
    DeserializationCaptureResult Capture(JsonReader reader, Type type)
    {
        var context = new ResolvableItemContext();
        var serializer = CreateSerializer();
#pragma warning disable SYSLIB0050 // The JSON library carries its context in this type.
        serializer.Context = new StreamingContext(StreamingContextStates.All, context);
#pragma warning restore SYSLIB0050
        var result = serializer.Deserialize(reader, type);
        return new(result, context.ModelRefs, context.Models, context.ContentRefs, context.SharedModelRefs);
    }

    /// <summary>
    /// An extra type wins over a registered one of the same name.
    /// </summary>
    Type? FindType(string name) => _extraTypes.GetValueOrDefault(name) ?? Types.Value.GetValueOrDefault(name);

    void ValidateType(string name)
    {
        if (FindType(name) is null)
            throw new NotSupportedException($"Serialization/deserialization of type {name} is not supported");
    }

    static Dictionary<string, Type> FindRegisteredTypes()
    {
        Type[] kinds = [typeof(IModel), typeof(ModelCommand), typeof(SharedModel), typeof(ISharedCommand), typeof(ISharedMessage), typeof(IBroxSerializable)];
        var types = new Dictionary<string, Type>();
        // If two types share a full name, the first one listed is kept.
        foreach (var type in SdkTypeResolver.Types.Where(type => kinds.Any(type.IsAssignableTo)))
            types.TryAdd(type.FullName!, type);
        return types;
    }

    static T Wrap<T>(string what, Type type, byte[] data, Func<T> read)
    {
        try
        {
            return read();
        }
        catch (Exception exception)
        {
            // This decoding replaces invalid bytes instead of throwing, so broken data can still
            // be reported.
            throw new SdkSerializerException(
                $"Unable to deserialize {what} {type.FullName} from JSON.", type.FullName!, Encoding.UTF8.GetString(data), exception);
        }
    }

    static SdkSerializerException Unwritable(object obj, string payload, Exception exception)
    {
        var typeName = obj.GetType().FullName!;
        return new($"Unable to serialize type {typeName} to JSON", typeName, payload, exception);
    }

    /// <summary>
    /// The cause goes into the message as text; InnerException and TypeName stay null.
    /// </summary>
    static SdkSerializerException Uncaptured(string typeName, Exception exception) =>
        new($"Unable to deserialize requested type (data type {typeName}): {exception}");
}
