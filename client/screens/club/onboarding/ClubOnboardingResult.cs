namespace Corvel.UI;

/// <summary>What came of the offer to join a club.</summary>
public enum ClubOnboardingResult
{
    None = 0,
    ClubJoined = 1,
    ClubNotJoined = 2,

    /// <summary>The player wants to choose among all clubs.</summary>
    LookForMore = 3,

    ClubRequirementsNotMet = 4,

    /// <summary>There is none to join: the player wants to found one.</summary>
    FoundOne = 5,
}

/// <param name="BackupQueryUsed">No club suited the player especially: it is one of all.</param>
public sealed record ClubOnboardingResultData(ClubOnboardingResult Result, bool BackupQueryUsed);
