/*
 * Lets the sender turn down a join request, and tells the player who made it when that succeeded.
 */
namespace Orlend.Sdk.PlayerGroups;

public sealed class RejectJoinGroupSharedCommand(Guid rejectedId, long time) : GroupSharedCommand(time)
{
    public Guid RejectedId { get; set; } = rejectedId;

    public RejectJoinGroupSharedCommand() : this(default, 0) { }

    public override void Execute(SharedCommandContext context)
    {
        var group = GroupOf(context);
        var handlerId = group.GetNotificationHandlerId(RejectedId); // afterwards the request is gone
        var result = group.RejectJoin(context.SenderId, RejectedId);
        // After a failure the handler id goes unused, since HandleActionResult notifies only on
        // success.
        HandleActionResult(group, MembershipAction.RejectJoin, result, handlerId, context);
    }
}
