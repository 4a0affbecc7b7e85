/*
 * Lets the sender lift a ban, and tells the player concerned through the handler id that was
 * stored with it.
 */
namespace Orlend.Sdk.PlayerGroups;

public sealed class UnbanFromGroupSharedCommand(Guid unbannedId, long time) : GroupSharedCommand(time)
{
    public Guid UnbannedId { get; set; } = unbannedId;

    public UnbanFromGroupSharedCommand() : this(default, 0) { }

    public override void Execute(SharedCommandContext context)
    {
        var group = GroupOf(context);
        var handlerId = group.GetNotificationHandlerId(UnbannedId); // afterwards the ban is gone
        var result = group.Unban(context.SenderId, UnbannedId);
        // When the player was in no list, the id is empty and nobody is notified.
        HandleActionResult(group, MembershipAction.Unban, result, handlerId, context);
    }
}
