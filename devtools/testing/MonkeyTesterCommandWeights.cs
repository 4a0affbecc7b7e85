namespace Corvel.DevTools;

/// <summary>How often the tester chooses what one part of the screens offers, against all others.</summary>
/// <param name="CommandContextPath">The way down to the object of the context, or its beginning: then it holds for all that lies there.</param>
public sealed record MonkeyTesterCommandWeight(string CommandContextPath, double Weight);

/// <summary>A manner of playing. Places that are not listed weigh 1; where several entries hold, the last one counts.</summary>
public sealed record MonkeyTesterCommandWeightList(string Name, params MonkeyTesterCommandWeight[] Weights)
{
    /// <summary>Prefers what it has touched least.</summary>
    public bool SeeksVariety { get; init; }

    /// <summary>So much more tempting is what was never touched before: some things are seldom there to touch.</summary>
    public double Curiosity { get; init; } = 1;

    /// <summary>Plays on: fights instead of pausing, leaves the heroes to themselves, and hardly turns pages.</summary>
    public static readonly MonkeyTesterCommandWeightList Player = new(
        nameof(Player),
        new("/Battle", 2),
        new("/Moor/Adventure (Empty view model)/Map/MonkeyWays", 2),
        new("/Bottom", .3),
        new("/Roster", .05),
        new("/CharacterDetails", .2),
        new("/CharacterDetails/Back", 1),
        new("/CharacterDetails/Foot", 1),
        new("/CharacterPromotion/Foot", 8),
        new("/Popups/ConfirmCharacterPromotion/Foot", 3),
        new("/StoryChapterSelection", .3),
        new("/Basement/Foot", .3),
        new("/Story/Play", 8),
        new("/MissionDetails/Foot/Next", 8),
        new("/TeamSelection", .05),
        new("/TeamSelection/Foot/Fight", 8),
        new("/Moor/Adventure (Empty view model)/Map/Back", .1),
        new("/Popups/AdventureDetails/Foot/Anew", .1),
        new("/Combat/Pause", 0),
        new("/Combat/Auto", 0),
        new("/Combat/Glossary", 0),
        new("/Popups/PauseMenu/Foot/Flee", 0)) { SeeksVariety = true };

    /// <summary>Touches everything alike.</summary>
    public static readonly MonkeyTesterCommandWeightList Fidget = new(nameof(Fidget), new MonkeyTesterCommandWeight("/Battle", 2)) { SeeksVariety = true, Curiosity = 5 };
}
