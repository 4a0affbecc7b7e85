/*
 * Reads the puzzle triggers, puzzle targets and areas of a stage. Read passes the readers of these
 * three to ReadObjects, which calls them once for each object of an array; triggers and targets
 * read their states the same way, and the states their node steps. Each reader collects members in
 * locals and calls the constructor only after TryReadMember reports the end of the object, so
 * members may come in any order. The methods share nothing but the JSON reader, which each must
 * leave on the closing brace of its own object.
 */
namespace Source.Model.Common.CustomJsonConverters;

using Newtonsoft.Json;

/// <summary>Puzzles and hidden areas.</summary>
public sealed partial class AdventureStageDefinitionConverter
{
    static AdventurePuzzleTriggerDefinition ReadPuzzleTriggerDefinition(JsonReader reader)
    {
        string? id = "", targetIds = "", puzzleId = null;
        var state = 0;
        var behavior = PuzzleTriggerBehavior.None;
        var coordinates = new TileIndex(0, 0);
        // Stays null when the member is absent, but becomes an empty list when the member holds an
        // empty array or no array at all.
        List<AdventurePuzzleTriggerStateDefinition>? states = null;
        while (TryReadMember(reader, out var member))
        {
            switch (member)
            {
                case "Id": id = reader.ReadAsString(); break;
                case "State": state = reader.ReadInt32OrZero(); break;
                case "TargetIds": targetIds = reader.ReadAsString(); break;
                case "Behavior": behavior = reader.ReadAsEnum<PuzzleTriggerBehavior>(); break;
                // Coordinates is a single object, so ReadTileIndex starts on the property name and
                // TryReadMember steps over the opening brace. A null here throws, being neither a
                // brace nor a name.
                case "Coordinates": coordinates = ReadTileIndex(reader); break;
                case "States": states = ReadObjects(reader, ReadPuzzleTriggerStateDefinition); break;
                case "PuzzleId": puzzleId = reader.ReadAsString(); break;
                default: reader.Skip(); break;
            }
        }
        // A null TargetIds is replaced here, whereas States and PuzzleId may reach the constructor
        // as null.
        return new AdventurePuzzleTriggerDefinition(id!, state, targetIds ?? "", behavior, coordinates, states, puzzleId);
    }

    static TileIndex ReadTileIndex(JsonReader reader)
    {
        // An absent or null coordinate counts as zero: {"X": 3} gives (3, 0).
        int x = 0, y = 0;
        while (TryReadMember(reader, out var member))
        {
            switch (member)
            {
                case "X": x = reader.ReadInt32OrZero(); break;
                case "Y": y = reader.ReadInt32OrZero(); break;
                default: reader.Skip(); break;
            }
        }
        return new TileIndex(x, y);
    }

    static AdventurePuzzleTriggerStateDefinition ReadPuzzleTriggerStateDefinition(JsonReader reader)
    {
        string? id = "", tileId = "";
        List<AdventureNodeStepDefinition>? steps = null;
        while (TryReadMember(reader, out var member))
        {
            switch (member)
            {
                case "Id": id = reader.ReadAsString(); break;
                case "TileId": tileId = reader.ReadAsString(); break;
                // Puzzle states share this step reader with the nodes of a stage, so a change to
                // ReadNodeStepDefinition affects all of them.
                case "NodeStepDefinitions": steps = ReadObjects(reader, ReadNodeStepDefinition); break;
                default: reader.Skip(); break;
            }
        }
        return new AdventurePuzzleTriggerStateDefinition(id!, tileId!, steps);
    }

    static AdventurePuzzleTargetDefinition ReadPuzzleTargetDefinition(JsonReader reader)
    {
        string? id = "", puzzleId = null;
        // None stands for an absent member only; a null Behavior throws in Enum.Parse.
        var behavior = PuzzleTargetBehavior.None;
        List<AdventurePuzzleTargetStateDefinition>? states = null;
        while (TryReadMember(reader, out var member))
        {
            switch (member)
            {
                case "Id": id = reader.ReadAsString(); break;
                case "Behavior": behavior = reader.ReadAsEnum<PuzzleTargetBehavior>(); break;
                case "States": states = ReadObjects(reader, ReadPuzzleTargetStateDefinition); break;
                case "PuzzleId": puzzleId = reader.ReadAsString(); break;
                default: reader.Skip(); break;
            }
        }
        return new AdventurePuzzleTargetDefinition(id!, behavior, states, puzzleId);
    }

    static AdventurePuzzleTargetStateDefinition ReadPuzzleTargetStateDefinition(JsonReader reader)
    {
        string? id = "", tileId = "";
        int xCoord = 0, yCoord = 0;
        var isUnlocked = false;
        List<AdventureNodeStepDefinition>? steps = null;
        while (TryReadMember(reader, out var member))
        {
            switch (member)
            {
                case "Id": id = reader.ReadAsString(); break;
                case "XCoord": xCoord = reader.ReadInt32OrZero(); break;
                case "YCoord": yCoord = reader.ReadInt32OrZero(); break;
                case "TileId": tileId = reader.ReadAsString(); break;
                // An absent or null member both give false, so a state is unlocked only where the
                // data says so.
                case "IsUnlocked": isUnlocked = reader.ReadBooleanOrFalse(); break;
                case "NodeStepDefinitions": steps = ReadObjects(reader, ReadNodeStepDefinition); break;
                default: reader.Skip(); break;
            }
        }
        return new AdventurePuzzleTargetStateDefinition(id!, xCoord, yCoord, tileId!, isUnlocked, steps);
    }

    static AdventureAreaDefinition ReadAreaDefinition(JsonReader reader)
    {
        string? id = "";
        List<int>? indices = null;
        var state = AlteredAreaState.None;
        while (TryReadMember(reader, out var member))
        {
            switch (member)
            {
                case "Id": id = reader.ReadAsString(); break;
                // Keeps the integers and drops other simple values: [4, "x", 7] gives 4 and 7.
                // Without the member the list stays null.
                case "Indices": indices = reader.ReadIntList(); break;
                // State is an enum name here, whereas the State of a puzzle trigger is a number.
                case "State": state = reader.ReadAsEnum<AlteredAreaState>(); break;
                default: reader.Skip(); break;
            }
        }
        return new AdventureAreaDefinition(id!, indices, state);
    }
}
