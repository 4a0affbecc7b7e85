namespace Orlend.Sdk.PlayerGroups;

/// <summary>
/// A change to a group. Every copy of the group executes it; only the sender's own run tells about the result.
/// </summary>
public abstract class GroupSharedCommand(long time) : SharedCommand
{
    /// <summary>When the player acted. It only stamps notifications.</summary>
    public long Time { get; set; } = time;

    protected GroupSharedCommand() : this(0) { }

    protected void HandleActionResult(
        IGroupSharedModel group,
        MembershipAction action,
        MembershipResult result,
        Guid targetNotificationHandlerId,
        SharedCommandContext context)
    {
        if (context.SenderId != context.PublicId) return;
        group.InvokeMembershipResult(result);
        SendMembershipNotification(action, targetNotificationHandlerId, result, context);
        if (result == MembershipResult.Succeeded) group.UpdateDiscoverable(context);
    }

    /// <summary>Tells the player concerned, when the action succeeded and somebody listens.</summary>
    protected void SendMembershipNotification(
        MembershipAction action, Guid notificationHandlerId, MembershipResult result, SharedCommandContext context)
    {
        if (result != MembershipResult.Succeeded || notificationHandlerId == Guid.Empty) return;
        var notification = new MembershipNotification(context.SharedModelId, action, context.SenderId, Time);
        context.PublishCommand(notificationHandlerId, new MembershipNotificationSharedCommand(notification));
    }

    private protected static IGroupSharedModel GroupOf(SharedCommandContext context) => (IGroupSharedModel)context.SharedModel;
}
