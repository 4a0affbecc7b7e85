namespace Orlend.Sdk.PlayerGroups;

/// <summary>Brings a notification to the player it concerns.</summary>
public sealed class MembershipNotificationSharedCommand : SharedCommand
{
    public MembershipNotification MembershipNotification { get; set; } = null!;

    public MembershipNotificationSharedCommand()
    {
    }

    public MembershipNotificationSharedCommand(MembershipNotification notification) => MembershipNotification = notification;

    public override void Execute(SharedCommandContext context) =>
        ((IGroupNotificationHandler)context.SharedModel).OnMembershipNotification(MembershipNotification);
}
