/*
 * Takes the sender out of the group, so no target id is needed and the empty handler id means no
 * notification.
 */
namespace Orlend.Sdk.PlayerGroups;

public sealed class LeaveGroupSharedCommand(long time) : GroupSharedCommand(time)
{
    public LeaveGroupSharedCommand() : this(0) { }

    public override void Execute(SharedCommandContext context)
    {
        var group = GroupOf(context);
        var result = group.Leave(context.SenderId);
        HandleActionResult(group, MembershipAction.Leave, result, Guid.Empty, context);
    }
}
