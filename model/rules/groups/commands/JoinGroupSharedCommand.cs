namespace Orlend.Sdk.PlayerGroups;

public sealed class JoinGroupSharedCommand : GroupSharedCommand
{
    public GroupMemberBase MemberBase { get; set; } = null!;

    public int MaxMembers { get; set; }

    /// <summary>The joining player's own model, which remembers the group.</summary>
    public ModelRef? GroupJoinedHandler { get; set; }

    public JoinGroupSharedCommand()
    {
    }

    public JoinGroupSharedCommand(GroupMemberBase memberBase, int maxMembers, IModel? groupJoinedHandler, long time)
        : base(time)
    {
        MemberBase = memberBase;
        MaxMembers = maxMembers;
        GroupJoinedHandler = groupJoinedHandler is null ? null : new ModelRef(groupJoinedHandler);
    }

    public override void Execute(SharedCommandContext context)
    {
        var group = GroupOf(context);
        var result = group.Join(MemberBase, MaxMembers);
        HandleActionResult(group, MembershipAction.Join, result, Guid.Empty, context);

        if (context.SenderId == context.PublicId
            && result == MembershipResult.Succeeded
            && GroupJoinedHandler is not null)
            context.SendTrustedCommand(new GroupJoinedCommand(context.SharedModelId, GroupJoinedHandler), false);
    }
}
