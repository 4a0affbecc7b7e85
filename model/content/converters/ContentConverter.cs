namespace Source.Model.Common.CustomJsonConverters;

using Newtonsoft.Json;

/// <summary>Reads one kind of record of a content document; nothing writes documents.</summary>
public abstract class ContentConverter<T> : JsonConverter
{
    public override bool CanWrite => false;

    public override bool CanConvert(Type objectType) => objectType == typeof(T);

    public override object? ReadJson(JsonReader reader, Type objectType, object? existingValue, JsonSerializer serializer) =>
        Read(reader, serializer);

    public override void WriteJson(JsonWriter writer, object? value, JsonSerializer serializer) =>
        throw new NotImplementedException();

    /// <summary>Called with the reader on the first token of the record.</summary>
    protected abstract T? Read(JsonReader reader, JsonSerializer serializer);
}
