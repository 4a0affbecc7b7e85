namespace Corvel.Model.Club;

/// <summary>A player in a club.</summary>
public sealed class ClubMember : GuildMemberBase<ClubMemberRole>, IViewModel
{
    /// <summary>When the member was last seen, in Unix milliseconds.</summary>
    public long LastLoggedInTimestamp { get; set; }

    public bool IsActive { get; set; }
}
