namespace Orlend.Sdk.PlayerGroups;

/// <summary>A shared model that collects what a player has to know.</summary>
public interface IGroupNotificationHandler
{
    void OnMembershipNotification(MembershipNotification notification);
}
