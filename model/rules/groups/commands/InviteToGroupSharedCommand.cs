/*
 * Lets the sender invite a player, who is described in full by the command because the group may
 * not know them yet.
 */
namespace Orlend.Sdk.PlayerGroups;

public sealed class InviteToGroupSharedCommand(GroupMemberBase memberBase, int maxMembers, long time) : GroupSharedCommand(time)
{
    public GroupMemberBase MemberBase { get; set; } = memberBase;

    public int MaxMembers { get; set; } = maxMembers;

    public InviteToGroupSharedCommand() : this(null!, 0, 0) { }

    public override void Execute(SharedCommandContext context)
    {
        var group = GroupOf(context);
        var result = group.Invite(context.SenderId, MemberBase, MaxMembers);
        // The address comes from the command and not from the group; if it is empty, nobody is
        // notified.
        HandleActionResult(group, MembershipAction.Invite, result, MemberBase.NotificationHandlerId, context);
    }
}
