namespace Corvel.UI;

/// <summary>What the club rooms show.</summary>
public enum ClubViewState
{
    Chat = 1,

    /// <summary>Who is in the club, and what it is about.</summary>
    Hall = 2,

    Search = 3,
    Create = 4,

    /// <summary>A club that the search has found.</summary>
    ClubInfo = 5,

    MemberInfo = 6,
    Badge = 8,
    Edit = 9,
    ReportClubMemberConfirmation = 10,
    ReportClubMemberSuccess = 11,
}
