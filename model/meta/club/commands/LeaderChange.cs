namespace Corvel.Model.Club.Commands;

/// <summary>Passes the lead on within a running command, and tells the club.</summary>
static class LeaderChange
{
    /// <summary>Without a new leader it is the plain member who was here last; the old leader has become one by then.</summary>
    public static MembershipResult Execute(SharedCommandContext context, ClubSharedModel club, Guid? newLeader, long time)
    {
        var oldLeader = club.ClubLeader?.PublicId;
        if (oldLeader is { } leader) club.ChangeRole(leader, leader, (int)ClubMemberRole.Member);
        var chosen = newLeader ?? club.LastLoggedMember!.PublicId;
        var result = club.ChangeRole(context.SenderId, chosen, (int)ClubMemberRole.Leader);
        if (result == MembershipResult.Succeeded)
        {
            context.PublishMessage(club.ChatBrokerId, new ClubLeaderPromotedNotificationChatMessage(time, chosen));
            context.SendTrustedCommand(ClubSharedModelAnalytics.CreateLeaderReport(context, oldLeader, chosen), sendEverybodyOnline: false);
        }
        return result;
    }
}
