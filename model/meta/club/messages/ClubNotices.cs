namespace Corvel.Model.Club.ClubMessages;

/// <summary>Tells the club that somebody was sent away.</summary>
public sealed class ClubKickNotificationSharedMessage : ISharedMessage
{
    public long Time { get; set; }

    public Guid ClubMemberKickedId { get; set; }

    public ClubKickNotificationSharedMessage()
    {
    }

    public ClubKickNotificationSharedMessage(long time, Guid clubMemberKickedId) =>
        (Time, ClubMemberKickedId) = (time, clubMemberKickedId);
}

/// <summary>Tells the club who leads it now.</summary>
public sealed class ClubLeaderPromotedNotificationChatMessage : ISharedMessage
{
    public long Time { get; set; }

    public Guid ClubMemberPromoted { get; set; }

    public ClubLeaderPromotedNotificationChatMessage()
    {
    }

    public ClubLeaderPromotedNotificationChatMessage(long time, Guid clubMemberPromoted) =>
        (Time, ClubMemberPromoted) = (time, clubMemberPromoted);
}
