namespace Corvel.Model;

using Newtonsoft.Json;

/// <summary>Reads a member that is declared as an interface as the one type that implements it in saved data.</summary>
public sealed class AsTypeJsonConverter<T> : JsonConverter
{
    public override bool CanWrite => false;

    /// <summary>Members ask for this converter by name; no type gets it by itself.</summary>
    public override bool CanConvert(Type objectType) => false;

    public override object? ReadJson(JsonReader reader, Type objectType, object? existingValue, JsonSerializer serializer) =>
        reader.TokenType == JsonToken.Null ? null : serializer.Deserialize<T>(reader);

    public override void WriteJson(JsonWriter writer, object? value, JsonSerializer serializer) =>
        throw new NotImplementedException();
}
