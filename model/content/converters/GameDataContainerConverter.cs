namespace Source.Model.Common.CustomJsonConverters;

using System.Collections;
using System.Reflection;
using Newtonsoft.Json;

/// <summary>
/// Reads the whole document, however many parts it has, into one container. A list that comes again in a later part
/// replaces the earlier one.
/// </summary>
public sealed class GameDataContainerConverter : ContentConverter<GameDataContainer>
{
    static readonly Dictionary<string, FieldInfo> Lists = (
        from field in typeof(GameDataContainer).GetFields(BindingFlags.Instance | BindingFlags.NonPublic)
        let collection = field.GetCustomAttribute<GameDataEntryCollectionAttribute>()
        where collection is not null
        select (collection.Type.Name, field)).ToDictionary();

    protected override GameDataContainer? Read(JsonReader reader, JsonSerializer serializer)
    {
        if (reader.TokenType == JsonToken.Null)
            return null;
        var container = new GameDataContainer();
        while (reader.Read())
        {
            if (reader.TokenType != JsonToken.PropertyName)
                continue;
            if (Lists.TryGetValue((string)reader.Value!, out var list))
                list.SetValue(container, ReadList(reader, list.FieldType, serializer));
            else
                reader.Skip();
        }
        return container;
    }

    static IList ReadList(JsonReader reader, Type listType, JsonSerializer serializer)
    {
        if (reader.Read() && reader.TokenType == JsonToken.StartArray)
            return (IList)serializer.Deserialize(reader, listType)!;
        reader.Skip();
        return (IList)Activator.CreateInstance(listType)!;
    }
}
