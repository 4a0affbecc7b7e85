namespace Orlend.Sdk.Serializers;

/// <summary>Writes and reads models, commands, messages and content as JSON, with or without their type's name in front.</summary>
public interface ISerializer
{
    byte[] Serialize(object obj);

    byte[] SerializeWithType(object obj);

    T? Deserialize<T>(byte[] data);

    T? DeserializeWithType<T>(byte[] data);

    object? DeserializeWithType(byte[] data);

    Type ExtractType(byte[] data);

    byte[] ExtractPayload(byte[] data);

    DeserializationCaptureResult DeserializeAndCapture(byte[] data);

    DeserializationCaptureResult DeserializeAndCapture(ArraySegment<byte> data);

    IEnumerable<DeserializationCaptureResult> DeserializeAndCaptureMultiple(Type type, byte[] data);
}
