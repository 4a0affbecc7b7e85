/*
 * Lets the sender accept another player into the group, and leaves the reporting of the result to
 * HandleActionResult.
 */
namespace Orlend.Sdk.PlayerGroups;

public sealed class AcceptJoinGroupSharedCommand(Guid acceptedId, int maxMembers, long time) : GroupSharedCommand(time)
{
    public Guid AcceptedId { get; set; } = acceptedId;

    public int MaxMembers { get; set; } = maxMembers;

    public AcceptJoinGroupSharedCommand() : this(default, 0, 0) { }

    public override void Execute(SharedCommandContext context)
    {
        var group = GroupOf(context);
        var result = group.AcceptJoin(context.SenderId, AcceptedId, MaxMembers);
        // Looked up after the acceptance, since the accepted player is still in one of the group's
        // lists.
        HandleActionResult(
            group, MembershipAction.AcceptJoin, result, group.GetNotificationHandlerId(AcceptedId), context);
    }
}
