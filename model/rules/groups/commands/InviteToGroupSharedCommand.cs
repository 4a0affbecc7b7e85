namespace Orlend.Sdk.PlayerGroups;

public sealed class InviteToGroupSharedCommand : GroupSharedCommand
{
    public GroupMemberBase MemberBase { get; set; } = null!;

    public int MaxMembers { get; set; }

    public InviteToGroupSharedCommand()
    {
    }

    public InviteToGroupSharedCommand(GroupMemberBase memberBase, int maxMembers, long time) : base(time)
    {
        MemberBase = memberBase;
        MaxMembers = maxMembers;
    }

    public override void Execute(SharedCommandContext context)
    {
        var group = GroupOf(context);
        var result = group.Invite(context.SenderId, MemberBase, MaxMembers);
        HandleActionResult(group, MembershipAction.Invite, result, MemberBase.NotificationHandlerId, context);
    }
}
