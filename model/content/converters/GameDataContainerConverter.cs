namespace Source.Model.Common.CustomJsonConverters;

using System.Reflection;
using Newtonsoft.Json;

/// <summary>
/// Reads the whole document, however many parts it has, into one container. A list that comes again in a later part
/// replaces the earlier one.
/// </summary>
public sealed class GameDataContainerConverter : ContentConverter<GameDataContainer>
{
    static readonly Dictionary<string, PropertyInfo> Tables =
        ContentTables.In(typeof(GameDataContainer)).ToDictionary(table => ContentTables.RecordsOf(table.PropertyType)!.Name);

    protected override GameDataContainer? Read(JsonReader reader, JsonSerializer serializer)
    {
        if (reader.TokenType == JsonToken.Null) return null;
        var container = new GameDataContainer();
        while (reader.Read())
        {
            if (reader.TokenType != JsonToken.PropertyName) continue;
            if (Tables.TryGetValue((string)reader.Value!, out var table))
                table.SetValue(container, ReadTable(reader, table.PropertyType, serializer));
            else
                reader.Skip();
        }
        return container;
    }

    static object ReadTable(JsonReader reader, Type type, JsonSerializer serializer)
    {
        if (reader.Read() && reader.TokenType == JsonToken.StartArray) return serializer.Deserialize(reader, type)!;
        reader.Skip();
        return Activator.CreateInstance(type)!;
    }
}
