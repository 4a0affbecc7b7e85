/*
 * Runs on the shared model whose id was given as the notification handler. That model must
 * implement IGroupNotificationHandler, or the cast throws and the notification is not delivered.
 */
namespace Orlend.Sdk.PlayerGroups;

/// <summary>Brings a notification to the player it concerns.</summary>
public sealed class MembershipNotificationSharedCommand(MembershipNotification notification) : SharedCommand
{
    public MembershipNotification MembershipNotification { get; set; } = notification;

    public MembershipNotificationSharedCommand() : this(null!) { }

    public override void Execute(SharedCommandContext context) =>
        ((IGroupNotificationHandler)context.SharedModel).OnMembershipNotification(MembershipNotification);
}
