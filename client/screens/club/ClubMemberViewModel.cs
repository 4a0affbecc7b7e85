namespace Corvel.UI;

/// <summary>Somebody in a club: in the player's own, or in one that the search has found.</summary>
/// <param name="LastSeen">In Unix milliseconds; 0 when nobody tells.</param>
public sealed record ClubMemberViewModel(Guid PublicId, ClubMemberRole Role, bool IsActive, long LastSeen, bool IsSelf) : IViewModel
{
    public ClubMemberViewModel(ClubMember member, bool isSelf)
        : this(member.PublicId, member.Role, member.IsActive, member.LastLoggedInTimestamp, isSelf)
    {
    }

    public ClubMemberViewModel(ClubDiscoverableMemberInfo member)
        : this(member.PublicId, member.Role, member.IsActive, 0, false)
    {
    }

    public string RoleLocalizationId => $"Club.{Role}";

    public bool IsOther => !IsSelf;

    public bool IsHere => IsActive || IsSelf;

    public bool HasLastSeen => !IsHere && LastSeen > 0;

    /// <summary>The player's own row is paper.</summary>
    public RowState State => IsSelf ? RowState.Ready : RowState.Open;
}
