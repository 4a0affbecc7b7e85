/*
 * Builds the JSON for one stage of the adventure map from a StageDrawing. Write produces the stage
 * record with its nodes, triggers, targets and tile rectangles, and WritePuzzle a second record
 * for stages in which a trigger has to wait for others. Both derive their ids through GetId and
 * _id, so the references between the records match when one writer makes them. Tile data runs line
 * by line over a rectangle wider than the drawing, and the indices of the hidden area count in
 * that same order. The fields are fixed at construction, so the two methods may be called in
 * either order.
 */
namespace MapKit;

using Newtonsoft.Json.Linq;

/// <summary>Turns a drawing into the records of one stage.</summary>
sealed class StageWriter
{
    /// <summary>
    /// Tiles added on every side of the drawing: a width of 10 gives a SizeX of 16, with x running
    /// from -3 to 12.
    /// </summary>
    const int Margin = 3;
    /// <summary>
    /// Tiles up to this many steps from the start carry no fog; at 3 steps it begins.
    /// </summary>
    const int ClearAtStart = 2;

    /// <summary>
    /// These four are bits that GetFlags combines, so each needs a power of two of its own. A
    /// blocked tile in the fog gets 2 | 4 = 6.
    /// </summary>
    const int Interactable = 1;
    const int Collision = 2;
    const int Fog = 4;
    const int Hidden = 8;

    readonly StageDrawing _drawing;
    readonly string _id;

    /// <summary>The moment for which places wait, if they do.</summary>
    readonly string _unlockId;

    /// <param name="suffix">Sets copies of one drawing apart.</param>
    public StageWriter(StageDrawing drawing, string suffix = "")
    {
        _drawing = drawing;
        _id = drawing.Id + suffix;
        // Taken with the suffix, so copies of one drawing wait for separate moments.
        _unlockId = _id;
    }

    int SizeX => _drawing.Width + 2 * Margin;

    int SizeY => _drawing.Height + 2 * Margin;

    IEnumerable<Place> Triggers => _drawing.Places.Where(place => place.Type == "PuzzleTrigger");

    IEnumerable<Place> Targets => _drawing.Places.Where(place => place.Type == "PuzzleTarget");

    public JObject Write() => new()
    {
        ["Id"] = _id,
        ["TitleLocalizationId"] = $"Adventure.Stage.{_drawing.Id}.Name",
        ["Nodes"] = new JArray(_drawing.Places.Select(WriteNode)),
        ["PuzzleTriggers"] = new JArray(Triggers.Select(WriteTrigger)),
        ["PuzzleTargets"] = new JArray(Targets.Select(WriteTarget)),
        ["Areas"] = new JArray(WriteArea()),
        ["AdventureTileFlagMapDefinition"] = WriteRectangle("Flags", GetFlags),
        ["BackgroundTilesetId"] = "Moor",
        ["BackgroundTiles"] = WriteRectangle("TileIndices", (x, y) => Looks.GetGroundNumber(_drawing.GetGround(x, y))),
    };

    /// <summary>What locks triggers until others have been moved; null where nothing does.</summary>
    public JObject? WritePuzzle()
    {
        if (Triggers.FirstOrDefault(trigger => trigger.FindStep("After") is not null) is not { } locked) return null;
        // TriggerIds and TargetStates are both written from this list and thus have equal length
        // and order: two triggers to be moved first give the states "1,1".
        var first = FindAll(locked.FindStep("After")!).ToList();
        return new JObject
        {
            ["Id"] = _id,
            ["TriggerIds"] = string.Join(',', first.Select(GetId)),
            ["OwnersToConditions"] = new JArray(new JObject
            {
                ["OwnerId"] = GetId(locked),
                ["ConditionType"] = "TriggersInTargetStates",
                ["ConditionId"] = $"{GetId(locked)}_Free",
            }),
            ["TriggersInTargetStatesConditions"] = new JArray(new JObject
            {
                ["Id"] = $"{GetId(locked)}_Free",
                ["TargetStates"] = string.Join(',', first.Select(_ => 1)),
            }),
        };
    }

    /// <summary>
    /// Swaps the drawing's id at the front of the place's id for the stage's: with drawing "A1" and
    /// suffix "_b", "A1.4" becomes "A1_b.4". The front is cut by length without a comparison, so
    /// place ids must begin with the drawing's id.
    /// </summary>
    string GetId(Place place) => _id + place.Id[_drawing.Id.Length..];

    /// <summary>
    /// Reads the argument as marks with single spaces between them. A mark that no place has
    /// throws, though not before the result is enumerated; where two places share a mark, the first
    /// one counts.
    /// </summary>
    IEnumerable<Place> FindAll(Step step) =>
        step.Argument.Split(' ').Select(mark => _drawing.Places.First(place => place.Mark == mark));

    // --- Places ---

    JObject WriteNode(Place place)
    {
        var isTrigger = place.Type == "PuzzleTrigger";
        var isTarget = place.Type == "PuzzleTarget";
        // Counts only for triggers and targets, where it picks the look from their list of states;
        // other places have a single look.
        var state = GetFirstState(place);
        return new JObject
        {
            ["Id"] = GetId(place),
            ["XCoord"] = place.X,
            ["YCoord"] = place.Y,
            ["NodeType"] = place.Type,
            ["TileId"] = isTrigger || isTarget ? Looks.GetPuzzleStates(place)[state] : Looks.Get(place),
            ["NodeStepDefinitions"] = isTrigger || isTarget
                ? WritePull(place, state)
                : new JArray(place.Steps.Select((step, index) => WriteStep(place, step, index))),
        };
    }

    JObject WriteStep(Place place, Step step, int index)
    {
        // The first three cases pass their argument on even when it is empty, while the default
        // case then writes no parameter. "Ally" gives each word a parameter of its own, and
        // "AreaScheduledUnlock" takes the stage's moment in place of its argument.
        var (type, parameters) = step.Name switch
        {
            "Dialog" => ("ShowDialog", [step.Argument]),
            "Battle" => ("StartBattle", [step.Argument]),
            "Reward" => ("ClaimReward", [step.Argument]),
            "AreaScheduledUnlock" => ("AreaScheduledUnlock", [_unlockId]),
            "Ally" => ("Ally", step.Argument.Split(' ')),
            _ => (step.Name, step.Argument.Length > 0 ? [step.Argument] : Array.Empty<string>()),
        };
        var written = new JObject { ["Id"] = $"{GetId(place)}.{index + 1}", ["NodeStepType"] = type };
        // Parameters are numbered from 1, like the steps in their ids.
        for (var i = 0; i < parameters.Length; i++)
            written[$"Param{i + 1}"] = parameters[i];
        return written;
    }

    // --- Puzzles ---

    JObject WriteTrigger(Place trigger)
    {
        // A trigger must have an "Opens" step, as its targets are read from there without a check
        // for null.
        var written = new JObject
        {
            ["Id"] = GetId(trigger),
            ["State"] = GetFirstState(trigger),
            ["TargetIds"] = string.Join(',', FindAll(trigger.FindStep("Opens")!).Select(GetId)),
            ["Behavior"] = trigger.FindStep("Once") is null ? "CyclesStates" : "ChangesToSecondState",
            ["Coordinates"] = new JObject { ["X"] = trigger.X, ["Y"] = trigger.Y },
            ["States"] = new JArray(Looks.GetPuzzleStates(trigger).Select((look, state) => new JObject
            {
                ["Id"] = $"{GetId(trigger)}_{state}", ["TileId"] = look, ["NodeStepDefinitions"] = WritePull(trigger, state),
            })),
        };
        // Points to the record from WritePuzzle, which has the same id.
        if (trigger.FindStep("After") is not null) written["PuzzleId"] = _id;
        return written;
    }

    JObject WriteTarget(Place target)
    {
        // The target's behaviour comes from the trigger that opens it. A target that no trigger
        // opens makes this throw, and with several the first decides.
        var opener = Triggers.First(trigger => FindAll(trigger.FindStep("Opens")!).Contains(target));
        // Ids and IsUnlocked are fixed by the position in the list of looks, before any reversal.
        // A target that is open at first therefore lists "_1", still the unlocked one, ahead of
        // "_0".
        var states = Looks.GetPuzzleStates(target).Select((look, state) => new JObject
        {
            ["Id"] = $"{GetId(target)}_{state}",
            ["XCoord"] = target.X,
            ["YCoord"] = target.Y,
            ["TileId"] = look,
            ["IsUnlocked"] = state == 1,
            ["NodeStepDefinitions"] = new JArray(),
        });
        return new JObject
        {
            ["Id"] = GetId(target),
            ["Behavior"] = opener.FindStep("ToAndFro") is null ? "TriggersInSecondPosition" : "CycleStates",
            ["States"] = new JArray(GetFirstState(target) == 0 ? states : states.Reverse()),
        };
    }

    /// <summary>A trigger can be moved in every position but the last one of those that move once.</summary>
    JArray WritePull(Place place, int state) => place.Type == "PuzzleTarget" || (place.FindStep("Once") is not null && state == 1)
        ? []
        : [new JObject { ["Id"] = $"{GetId(place)}.{state + 1}", ["NodeStepType"] = "PuzzleTrigger" }];

    /// <summary>
    /// "OpenAtFirst" wins over "Turns". Without either, or with a number that can't be parsed, the
    /// state is 0. The number serves as an index into the looks of the place, so it has to lie
    /// within them.
    /// </summary>
    static int GetFirstState(Place place) =>
        place.FindStep("OpenAtFirst") is not null ? 1 : int.TryParse(place.FindStep("Turns")?.Argument, out var state) ? state : 0;

    // --- Tiles ---

    JObject WriteArea() => new()
    {
        ["Id"] = _drawing.HiddenArea,
        ["Indices"] = new JArray(Enumerable.Range(0, SizeX * SizeY).Where(index => IsHidden(index % SizeX - Margin, index / SizeX - Margin))),
        ["State"] = "Hidden",
    };

    /// <summary>
    /// With y as the outer loop, the value of (x, y) stands at (y + 3) * SizeX + x + 3. For a SizeX
    /// of 16, tile (0, 0) is number 51, and WriteArea gets back to it by 51 % 16 - 3 and 51 / 16 -
    /// 3. Change both together.
    /// </summary>
    JObject WriteRectangle(string name, Func<int, int, int> getValue) => new()
    {
        ["Id"] = _id,
        ["SizeX"] = SizeX,
        ["SizeY"] = SizeY,
        ["MinX"] = -Margin,
        ["MinY"] = -Margin,
        [name] = new JArray(
            from y in Enumerable.Range(-Margin, SizeY)
            from x in Enumerable.Range(-Margin, SizeX)
            select getValue(x, y)),
    };

    int GetFlags(int x, int y)
    {
        // A stage without a "Start" place throws here.
        var start = _drawing.Places.First(place => place.Type == "Start");
        // The parentheses are needed, because | binds more tightly than ?: does. Tiles of the
        // margin that are not drawn count as blocked.
        return (_drawing.Places.Any(place => (place.X, place.Y) == (x, y)) ? Interactable : 0)
            | (!_drawing.IsDrawn(x, y) || Looks.Blocks(_drawing.GetGround(x, y)) ? Collision : 0)
            | (GetDistance(x, y, start.X, start.Y) > ClearAtStart ? Fog : 0)
            | (IsHidden(x, y) ? Hidden : 0);
    }

    /// <summary>
    /// Capital letters in the drawing mark hidden ground. This is asked for the margin too, so
    /// GetGround has to answer for coordinates outside the drawing.
    /// </summary>
    bool IsHidden(int x, int y) => char.IsUpper(_drawing.GetGround(x, y));

    /// <summary>In steps from tile to tile; odd lines stand half a tile further right.</summary>
    static int GetDistance(int x1, int y1, int x2, int y2)
    {
        var lines = y1 - y2;
        // Straightens the shifted lines into a slanted axis. The shift by one bit rounds down
        // below zero as well, which the margin needs: from (-1, -1) to (0, 0) slant is -1 + 1 = 0
        // and the distance 1, whereas -1 / 2 would round to 0 and make it 2.
        var slant = x1 - (y1 >> 1) - (x2 - (y2 >> 1));
        return Math.Max(Math.Abs(lines), Math.Max(Math.Abs(slant), Math.Abs(lines + slant)));
    }
}
