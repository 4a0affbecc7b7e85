/*
 * Adds a player to the group, within the limit the command carries. After a success the sender's
 * own model can be told about the group through a trusted command.
 */
namespace Orlend.Sdk.PlayerGroups;

public sealed class JoinGroupSharedCommand(GroupMemberBase memberBase, int maxMembers, IModel? groupJoinedHandler, long time)
    : GroupSharedCommand(time)
{
    public GroupMemberBase MemberBase { get; set; } = memberBase;

    public int MaxMembers { get; set; } = maxMembers;

    /// <summary>The joining player's own model, which remembers the group.</summary>
    public ModelRef? GroupJoinedHandler { get; set; } = groupJoinedHandler is null ? null : new ModelRef(groupJoinedHandler);

    public JoinGroupSharedCommand() : this(null!, 0, null, 0) { }

    public override void Execute(SharedCommandContext context)
    {
        var group = GroupOf(context);
        var result = group.Join(MemberBase, MaxMembers);
        HandleActionResult(group, MembershipAction.Join, result, Guid.Empty, context);

        // Every copy of the group runs this method, so without the sender check each of them would
        // send the command. A null handler means that no model wants to remember the group.
        if (context.SenderId == context.PublicId
            && result == MembershipResult.Succeeded
            && GroupJoinedHandler is not null)
            context.SendTrustedCommand(new GroupJoinedCommand(context.SharedModelId, GroupJoinedHandler), false);
    }
}
