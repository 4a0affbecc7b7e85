/*
 * Files a request to join, which AcceptJoinGroupSharedCommand or RejectJoinGroupSharedCommand can
 * answer later.
 */
namespace Orlend.Sdk.PlayerGroups;

public sealed class RequestJoinGroupSharedCommand(
    GroupMemberBase memberBase, int maxMembers, long time) : GroupSharedCommand(time)
{
    public GroupMemberBase MemberBase { get; set; } = memberBase;

    public int MaxMembers { get; set; } = maxMembers;

    public RequestJoinGroupSharedCommand() : this(null!, 0, 0) { }

    public override void Execute(SharedCommandContext context)
    {
        var group = GroupOf(context);
        var result = group.RequestJoin(MemberBase, MaxMembers);
        // The empty handler id means that no notification is sent; the sender still hears the
        // result through the group's event.
        HandleActionResult(group, MembershipAction.RequestJoin, result, Guid.Empty, context);
    }
}
