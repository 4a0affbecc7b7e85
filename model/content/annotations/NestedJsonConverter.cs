namespace Orlend.Sdk.ContentManagement.Extensions;

using Newtonsoft.Json;

/// <summary>Reads a member whose structure stands in the document either as it is or as JSON text inside a string.</summary>
public sealed class NestedJsonConverter : JsonConverter
{
    public override bool CanWrite => false;

    /// <summary>Members ask for this converter by name; no type gets it by itself.</summary>
    public override bool CanConvert(Type objectType) => false;

    public override object? ReadJson(JsonReader reader, Type objectType, object? existingValue, JsonSerializer serializer) =>
        reader.TokenType == JsonToken.String
            ? JsonConvert.DeserializeObject((string)reader.Value!, objectType)
            : serializer.Deserialize(reader, objectType);

    public override void WriteJson(JsonWriter writer, object? value, JsonSerializer serializer) =>
        throw new NotImplementedException();
}
