namespace Orlend.Sdk.PlayerGroups;

public sealed class RejectJoinGroupSharedCommand : GroupSharedCommand
{
    public Guid RejectedId { get; set; }

    public RejectJoinGroupSharedCommand()
    {
    }

    public RejectJoinGroupSharedCommand(Guid rejectedId, long time) : base(time) => RejectedId = rejectedId;

    public override void Execute(SharedCommandContext context)
    {
        var group = GroupOf(context);
        var handlerId = group.GetNotificationHandlerId(RejectedId); // afterwards the request is gone
        var result = group.RejectJoin(context.SenderId, RejectedId);
        HandleActionResult(group, MembershipAction.RejectJoin, result, handlerId, context);
    }
}
