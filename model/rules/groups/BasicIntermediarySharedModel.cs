namespace Orlend.Sdk.PlayerGroups;

/// <summary>Keeps a player's notifications until somebody reads them.</summary>
public class BasicIntermediarySharedModel : SharedModel, IGroupNotificationHandler
{
    public List<MembershipNotification> MembershipNotifications { get; set; } = [];

    public virtual void OnMembershipNotification(MembershipNotification notification) =>
        MembershipNotifications.Add(notification);
}
