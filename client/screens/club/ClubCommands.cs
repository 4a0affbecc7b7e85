namespace Corvel.UI;

/// <summary>Shows another page of the club rooms, or what lies over it.</summary>
public sealed record SelectClubStateClientCommand : IClientCommand
{
    public ClubViewState State;
}

// --- Finding a club, and leaving it ---

public sealed record ViewClubInfoClientCommand : IClientCommand
{
    public Guid ClubId { get; set; }
}

public sealed record JoinClubClientCommand : IClientCommand
{
    public Guid ClubId;
}

public sealed record LeaveClubClientCommand : IClientCommand;

// --- Founding and changing one ---

/// <summary>Founds the club that the form describes.</summary>
public sealed record CreateClubClientCommand : IClientCommand;

/// <summary>Opens the form with what the club is now.</summary>
public sealed record EditClubClientCommand : IClientCommand;

/// <summary>Gives the club what the form says.</summary>
public sealed record UpdateClubClientCommand : IClientCommand;

public sealed record IncreaseClubRequiredLevelClientCommand : IClientCommand;

public sealed record DecreaseClubRequiredLevelClientCommand : IClientCommand;

public sealed record OpenBadgeSelectionClientCommand : IClientCommand;

/// <summary>Marks a badge; nothing is chosen yet.</summary>
public sealed record SelectClubBadgeClientCommand : IClientCommand
{
    public int SelectedBadgeIndex { get; set; }
}

/// <summary>Takes the marked badge back to the form.</summary>
public sealed record UpdateClubBadgeFromSelectionClientCommand : IClientCommand
{
    public ClubViewState clubViewState;
}

// --- Neighbours ---

/// <summary>Looks at somebody in the player's own club.</summary>
public sealed record ViewClubMemberInfoClientCommand : IClientCommand
{
    public Guid PublicId { get; set; }
}

/// <summary>Looks at somebody in a club that the search has found.</summary>
public sealed record ViewDiscoverableMemberInfoClientCommand : IClientCommand
{
    public Guid PublicId { get; set; }
}

public sealed record CloseClubMemberInfoClientCommand : IClientCommand;

public sealed record PromoteClubMemberClientCommand : IClientCommand
{
    public Guid PlayerId;
}

public sealed record KickClubMemberClientCommand : IClientCommand
{
    public Guid PlayerId;
}

/// <summary>Stops reading what somebody writes, or reads it again.</summary>
public sealed record TogglePlayerBlockClientCommand : IClientCommand
{
    public Guid SelectedPlayerId;
}

public sealed record ReportSelectedClubMemberClientCommand : IClientCommand;

// --- Chat ---

public sealed record SendChatMessageClientCommand : IClientCommand;
