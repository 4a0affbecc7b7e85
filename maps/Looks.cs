namespace MapKit;

/// <summary>How grounds and places are called where their pictures are named.</summary>
static class Looks
{
    const string Blocking = "wtb";

    static readonly OrderedDictionary<char, string> Grounds = new()
    {
        ['g'] = "Grass", ['h'] = "Heather", ['m'] = "Moss", ['k'] = "Bracken", ['p'] = "Peat", ['o'] = "Bog", ['r'] = "Reeds",
        ['s'] = "Sand", ['v'] = "Gravel", ['l'] = "Slate", ['f'] = "Flags", ['i'] = "Frost", ['w'] = "Water", ['t'] = "Thicket",
        ['b'] = "Boulders",
    };

    static readonly Dictionary<string, string> OfTypes = new()
    {
        ["Start"] = "Stile", ["End"] = "Milestone", ["Portal"] = "Passage", ["PortalBackward"] = "Passage", ["Battle"] = "Lair",
        ["Heal"] = "Camp", ["Revive"] = "KettleFire", ["Ally"] = "Stranger", ["Relic"] = "Bundle", ["Reward"] = "Chest",
        ["Quest"] = "Signpost", ["PointOfInterest"] = "Stones",
    };

    /// <summary>In each state. The names with Open or Pressed at their end mean that nothing is left to be seen.</summary>
    static readonly Dictionary<string, string[]> OfPuzzles = new()
    {
        ["Gate"] = ["PuzzleTarget_Gate_Shut", "PuzzleTarget_Gate_Ajar"],
        ["FerryAway"] = ["PuzzleTarget_Ferry_Away", "PuzzleTarget_Ferry_Here"],
        ["Brambles"] = ["PuzzleTarget_Vines", "PuzzleTarget_Vines_Open"],
        ["PeatFire"] = ["PuzzleTarget_Fire", "PuzzleTarget_Fire_Open"],
        ["Lever"] = ["PuzzleTrigger_Lever_1", "PuzzleTrigger_Lever_2"],
        ["Pointer"] = ["PuzzleTrigger_Pointer_1", "PuzzleTrigger_Pointer_2", "PuzzleTrigger_Pointer_3"],
        ["Barrel"] = ["PuzzleTrigger_Fire", "PuzzleTrigger_Fire_Pressed"],
        ["Wheel"] = ["PuzzleTrigger_Water", "PuzzleTrigger_Water_Pressed"],
    };

    public static IEnumerable<string> GroundNames => Grounds.Values;

    public static int GetGroundNumber(char ground) => Grounds.IndexOf(char.ToLowerInvariant(ground));

    public static bool Blocks(char ground) => Blocking.Contains(char.ToLowerInvariant(ground));

    public static string Get(Place place) => place.Look.Length > 0 ? place.Look : OfTypes[place.Type];

    public static string[] GetPuzzleStates(Place place) => OfPuzzles[place.Look];
}
