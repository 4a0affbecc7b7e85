namespace Corvel.Model.Adventure;

/// <summary>What a node of the map is, to the player who walks up to it.</summary>
public enum AdventureNodeType
{
    Unknown = 0,
    Start = 1,
    End = 2,
    Portal = 3,
    Battle = 4,
    Heal = 5,
    Revive = 6,
    Ally = 7,
    PuzzleTrigger = 8,
    PuzzleTarget = 9,
    Relic = 10,
    Reward = 11,
    Quest = 12,
    PointOfInterest = 13,
    PortalBackward = 14,
    ScheduledRevealHiddenArea = 15,
}
