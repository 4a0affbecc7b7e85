/*
 * Turns the JSON of an adventure stage into a stage with its nodes, tile flags, background tiles,
 * puzzles and areas. Read walks the top-level members and hands each nested one to a static
 * reader: arrays go through ReadObjects, single objects straight to their own method. These
 * readers get the JSON reader but not the serializer, so converters registered there play no part
 * below the stage itself. All depend on one forward-only reader: a method has to consume exactly
 * its own value, or the members after it are misread.
 */
namespace Source.Model.Common.CustomJsonConverters;

using Newtonsoft.Json;

/// <summary>Reads a stage with everything that stands on it. What is missing stays missing: a node need not have steps.</summary>
public sealed partial class AdventureStageDefinitionConverter : ContentConverter<AdventureStageDefinition>
{
    protected override AdventureStageDefinition? Read(JsonReader reader, JsonSerializer serializer)
    {
        // Without this check TryReadMember would step past the null and take the next token for a
        // part of the stage.
        if (reader.TokenType == JsonToken.Null) return null;
        var stage = new AdventureStageDefinition();
        while (TryReadMember(reader, out var member))
        {
            switch (member)
            {
                case "Id": stage.Id = reader.ReadAsString()!; break;
                case "TitleLocalizationId": stage.TitleLocalizationId = reader.ReadAsString(); break;
                case "BackgroundTilesetId": stage.BackgroundTilesetId = reader.ReadAsString(); break;
                case "Nodes": stage.Nodes = ReadObjects(reader, ReadNodeDefinition); break;
                // The member name differs from the property it fills. The value must be an object:
                // a null makes TryReadMember throw, whereas a null in place of one of the arrays
                // gives an empty list.
                case "AdventureTileFlagMapDefinition": stage.StageFlagsDefinition = ReadStageFlagsDefinition(reader); break;
                case "BackgroundTiles": stage.BackgroundTiles = ReadBackgroundTilesDefinition(reader); break;
                case "PuzzleTriggers": stage.PuzzleTriggers = ReadObjects(reader, ReadPuzzleTriggerDefinition); break;
                case "PuzzleTargets": stage.PuzzleTargets = ReadObjects(reader, ReadPuzzleTargetDefinition); break;
                case "Areas": stage.Areas = ReadObjects(reader, ReadAreaDefinition); break;
                default: reader.Skip(); break;
            }
        }
        return stage;
    }

    static AdventureNodeDefinition ReadNodeDefinition(JsonReader reader)
    {
        string? id = "", tileId = "";
        int xCoord = 0, yCoord = 0;
        // Unknown is kept only if NodeType is absent; a name the enum lacks throws instead of
        // falling back to it.
        var nodeType = AdventureNodeType.Unknown;
        // Null tells a node without the member from one whose step array is empty.
        List<AdventureNodeStepDefinition>? steps = null;
        while (TryReadMember(reader, out var member))
        {
            switch (member)
            {
                case "Id": id = reader.ReadAsString(); break;
                case "XCoord": xCoord = reader.ReadInt32OrZero(); break;
                case "YCoord": yCoord = reader.ReadInt32OrZero(); break;
                case "NodeType": nodeType = reader.ReadAsEnum<AdventureNodeType>(); break;
                case "TileId": tileId = reader.ReadAsString(); break;
                case "NodeStepDefinitions": steps = ReadObjects(reader, ReadNodeStepDefinition); break;
                default: reader.Skip(); break;
            }
        }
        return new AdventureNodeDefinition(id!, xCoord, yCoord, nodeType, tileId!, steps);
    }

    static AdventureNodeStepDefinition ReadNodeStepDefinition(JsonReader reader)
    {
        // The four parameters stay text whatever the step type, so a JSON number 5 arrives as "5".
        // Nothing here checks which of them a step type uses.
        string? id = "", param1 = "", param2 = "", param3 = "", param4 = "";
        var stepType = NodeStepType.None;
        while (TryReadMember(reader, out var member))
        {
            switch (member)
            {
                case "Id": id = reader.ReadAsString(); break;
                case "NodeStepType": stepType = reader.ReadAsEnum<NodeStepType>(); break;
                case "Param1": param1 = reader.ReadAsString(); break;
                case "Param2": param2 = reader.ReadAsString(); break;
                case "Param3": param3 = reader.ReadAsString(); break;
                case "Param4": param4 = reader.ReadAsString(); break;
                default: reader.Skip(); break;
            }
        }
        return new AdventureNodeStepDefinition(id!, stepType, param1!, param2!, param3!, param4!);
    }

    static AdventureTileFlagMapDefinition ReadStageFlagsDefinition(JsonReader reader)
    {
        string? id = "";
        int sizeX = 0, sizeY = 0, minX = 0, minY = 0;
        List<AdventureTileFlags>? flags = null;
        while (TryReadMember(reader, out var member))
        {
            switch (member)
            {
                case "Id": id = reader.ReadAsString(); break;
                case "SizeX": sizeX = reader.ReadInt32OrZero(); break;
                case "SizeY": sizeY = reader.ReadInt32OrZero(); break;
                case "MinX": minX = reader.ReadInt32OrZero(); break;
                case "MinY": minY = reader.ReadInt32OrZero(); break;
                case "Flags": flags = ReadFlags(reader); break;
                default: reader.Skip(); break;
            }
        }
        // The list comes before the sizes, and four ints follow in a row: the compiler would not
        // notice if two of them changed places.
        return new AdventureTileFlagMapDefinition(id!, flags, sizeX, sizeY, minX, minY);
    }

    /// <summary>Each tile has a number or the names of its flags, separated by commas.</summary>
    static List<AdventureTileFlags> ReadFlags(JsonReader reader)
    {
        var flags = new List<AdventureTileFlags>();
        if (!reader.TryEnterArray()) return flags;
        // ReadAsString gives null at the closing bracket, which ends the loop. Enum.Parse takes
        // numbers as well as names, so a tile of 5 becomes the flags value 5, the bits 4 and 1
        // together.
        while (reader.ReadAsString() is { } tile)
            flags.Add(Enum.Parse<AdventureTileFlags>(tile));
        // A null element ends the loop just as the bracket does. The token type tells them apart,
        // so a list cut short by a null is not returned as complete.
        if (reader.TokenType != JsonToken.EndArray)
            throw new JsonSerializationException($"Unexpected token type: {reader.TokenType}");
        return flags;
    }

    static AdventureBackgroundTilesDefinition ReadBackgroundTilesDefinition(JsonReader reader)
    {
        // Starts as null, unlike the id of the other readers here, so a background without an Id
        // hands null to the constructor.
        string? id = null;
        int sizeX = 0, sizeY = 0, minX = 0, minY = 0;
        List<int>? tileIndices = null;
        while (TryReadMember(reader, out var member))
        {
            switch (member)
            {
                case "Id": id = reader.ReadAsString(); break;
                case "SizeX": sizeX = reader.ReadInt32OrZero(); break;
                case "SizeY": sizeY = reader.ReadInt32OrZero(); break;
                case "MinX": minX = reader.ReadInt32OrZero(); break;
                case "MinY": minY = reader.ReadInt32OrZero(); break;
                case "TileIndices": tileIndices = reader.ReadIntList(); break;
                default: reader.Skip(); break;
            }
        }
        return new AdventureBackgroundTilesDefinition(id, tileIndices, sizeX, sizeY, minX, minY);
    }

    /// <summary>
    /// Reads an array by calling readObject with the reader on each opening brace. The callback
    /// must stop on the matching closing brace, since the next Read here expects to find either
    /// another element or the end of the array.
    /// </summary>
    static List<T> ReadObjects<T>(JsonReader reader, Func<JsonReader, T> readObject)
    {
        var objects = new List<T>();
        // TryEnterArray has already passed over a value that is no array, so the caller can go on
        // with the next member.
        if (!reader.TryEnterArray()) return objects;
        while (reader.Read() && reader.TokenType != JsonToken.EndArray)
        {
            // Elements that are not objects are left out of the list. Skip passes over a nested
            // array whole, so its closing bracket is not taken for the end of this one.
            if (reader.TokenType == JsonToken.StartObject)
                objects.Add(readObject(reader));
            else
                reader.Skip();
        }
        return objects;
    }

    /// <summary>Moves on to the next member of the object being read; false at the end of the object.</summary>
    static bool TryReadMember(JsonReader reader, out string name)
    {
        name = "";
        while (reader.Read() && reader.TokenType != JsonToken.EndObject)
        {
            if (reader.TokenType == JsonToken.PropertyName)
            {
                name = (string)reader.Value!;
                return true;
            }
            // An opening brace is let through because callers start in two places. For an array
            // element the reader is already on the brace and the first Read gives a name; for a
            // member such as Coordinates it is on the property name, and the brace comes first.
            // Any other token means a reader did not consume its value, or the value is no object.
            if (reader.TokenType != JsonToken.StartObject)
                throw new JsonSerializationException($"Unexpected token type: {reader.TokenType}");
        }
        return false;
    }
}
