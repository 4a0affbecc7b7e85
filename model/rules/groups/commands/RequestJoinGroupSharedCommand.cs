namespace Orlend.Sdk.PlayerGroups;

public sealed class RequestJoinGroupSharedCommand : GroupSharedCommand
{
    public GroupMemberBase MemberBase { get; set; } = null!;

    public int MaxMembers { get; set; }

    public RequestJoinGroupSharedCommand()
    {
    }

    public RequestJoinGroupSharedCommand(GroupMemberBase memberBase, int maxMembers, long time) : base(time)
    {
        MemberBase = memberBase;
        MaxMembers = maxMembers;
    }

    public override void Execute(SharedCommandContext context)
    {
        var group = GroupOf(context);
        var result = group.RequestJoin(MemberBase, MaxMembers);
        HandleActionResult(group, MembershipAction.RequestJoin, result, Guid.Empty, context);
    }
}
