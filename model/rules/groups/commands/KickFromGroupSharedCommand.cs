/*
 * Lets the sender remove a member, who is told about it through the handler id saved before the
 * removal.
 */
namespace Orlend.Sdk.PlayerGroups;

public sealed class KickFromGroupSharedCommand(Guid kickedId, long time) : GroupSharedCommand(time)
{
    public Guid KickedId { get; set; } = kickedId;

    public KickFromGroupSharedCommand() : this(default, 0) { }

    public override void Execute(SharedCommandContext context)
    {
        var group = GroupOf(context);
        var handlerId = group.GetNotificationHandlerId(KickedId); // afterwards the member is gone
        var result = group.Kick(context.SenderId, KickedId);
        // The id fetched early does no harm after a failed kick, since only a success is notified.
        HandleActionResult(group, MembershipAction.Kick, result, handlerId, context);
    }
}
