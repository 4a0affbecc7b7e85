namespace Corvel.Model.Club;

using Newtonsoft.Json;

/// <summary>A player in a club.</summary>
public sealed class ClubMember : GuildMemberBase<ClubMemberRole>, IViewModel
{
    /// <summary>What the member has earned with the last boss and not yet taken.</summary>
    public ClubBossReward? BossReward { get; set; }

    /// <summary>The last boss whose end was reckoned up for this member.</summary>
    public Guid PreviousBossFought { get; set; }

    /// <summary>When the member was last seen, in Unix milliseconds.</summary>
    public long LastLoggedInTimestamp { get; set; }

    /// <summary>Whether that was within the last hour.</summary>
    public bool IsActive { get; set; }

    public ClubMember()
    {
    }

    public ClubMember(Guid publicId, Guid notificationHandlerId, ClubMemberRole role)
        : base(publicId, notificationHandlerId, role)
    {
    }

    public override void Create(GroupMemberBase member)
    {
        base.Create(member);
        Role = ClubMemberRole.Member;
    }
}
