namespace Source.Model.Common.CustomJsonConverters;

using System.Globalization;
using Newtonsoft.Json;

/// <summary>How the converters of content documents read values and lists.</summary>
public static class JsonConverterExtensions
{
    /// <summary>Moves on to the next member of the object being read; false at the end of the object.</summary>
    public static bool TryReadMember(this JsonReader reader, out string name)
    {
        while (reader.Read() && reader.TokenType != JsonToken.EndObject)
        {
            if (reader.TokenType == JsonToken.PropertyName)
            {
                name = (string)reader.Value!;
                return true;
            }
            if (reader.TokenType != JsonToken.StartObject)
                throw new JsonReaderException($"Unexpected token type: {reader.TokenType}");
        }
        name = "";
        return false;
    }

    public static int ReadInt32OrZero(this JsonReader reader) => reader.ReadAsInt32() ?? 0;

    public static bool ReadBooleanOrFalse(this JsonReader reader) => reader.ReadAsBoolean() ?? false;

    public static int ReadRequiredInt32(this JsonReader reader) => reader.ReadAsInt32() ?? throw MissingValue(reader);

    public static bool ReadRequiredBoolean(this JsonReader reader) => reader.ReadAsBoolean() ?? throw MissingValue(reader);

    public static FixedPoint ReadAsFixedPoint(this JsonReader reader) => new(reader.ReadAsString());

    /// <summary>Reads the name of a member, in its exact letter case.</summary>
    public static T ReadAsEnum<T>(this JsonReader reader) where T : struct, Enum => Enum.Parse<T>(reader.ReadAsString()!);

    /// <summary>The texts of an array; anything else in it is passed over.</summary>
    public static string[] ReadStringArray(this JsonReader reader)
    {
        if (!reader.TryEnterArray()) return [];
        var texts = new List<string>();
        while (reader.Read() && reader.TokenType != JsonToken.EndArray)
        {
            if (reader.TokenType == JsonToken.String) texts.Add((string)reader.Value!);
        }
        return [.. texts];
    }

    /// <summary>The whole numbers of an array; anything else in it is passed over.</summary>
    public static List<int> ReadIntList(this JsonReader reader)
    {
        var numbers = new List<int>();
        if (!reader.TryEnterArray()) return numbers;
        while (reader.Read() && reader.TokenType != JsonToken.EndArray)
        {
            if (reader.TokenType == JsonToken.Integer) numbers.Add(reader.ConvertToInt32());
        }
        return numbers;
    }

    public static int ConvertToInt32(this JsonReader reader) => Convert.ToInt32(reader.Value, CultureInfo.InvariantCulture);

    /// <summary>Reads the elements with the converters of the serializer; a value that is no array gives an empty list.</summary>
    public static List<T> ReadList<T>(this JsonReader reader, JsonSerializer serializer)
    {
        var elements = new List<T>();
        if (!reader.TryEnterArray()) return elements;
        while (reader.Read() && reader.TokenType != JsonToken.EndArray)
            elements.Add(serializer.Deserialize<T>(reader)!);
        return elements;
    }

    /// <summary>Passes over a value that is no array as a whole, so that what follows it is read as usual.</summary>
    internal static bool TryEnterArray(this JsonReader reader)
    {
        if (reader.Read() && reader.TokenType == JsonToken.StartArray) return true;
        reader.Skip();
        return false;
    }

    static InvalidOperationException MissingValue(JsonReader reader) => new($"The value of {reader.Path} is missing.");
}
