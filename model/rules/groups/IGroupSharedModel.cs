namespace Orlend.Sdk.PlayerGroups;

/// <summary>A group of players that every member holds a copy of.</summary>
public interface IGroupSharedModel
{
    bool IsOpen { get; }

    int MemberCount { get; }

    bool HasMember(Guid publicId);

    MembershipResult Join(GroupMemberBase memberBase, int maxMembers);

    MembershipResult RequestJoin(GroupMemberBase memberBase, int maxMembers);

    MembershipResult Leave(Guid publicId);

    MembershipResult AcceptJoin(Guid actorId, Guid acceptedId, int maxMembers);

    MembershipResult RejectJoin(Guid actorId, Guid rejectedId);

    MembershipResult Invite(Guid actorId, GroupMemberBase memberBase, int maxMembers);

    MembershipResult Kick(Guid actorId, Guid kickedId);

    MembershipResult Ban(Guid actorId, Guid bannedId);

    MembershipResult Unban(Guid actorId, Guid unbannedId);

    /// <summary>Where a player in any list of the group is told what happened; empty for strangers.</summary>
    Guid GetNotificationHandlerId(Guid publicId);

    void UpdateDiscoverable(SharedCommandContext context);

    event EventHandler<MembershipResult>? OnMembershipResult;

    void InvokeMembershipResult(MembershipResult result);
}
