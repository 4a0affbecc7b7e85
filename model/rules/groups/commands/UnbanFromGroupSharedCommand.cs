namespace Orlend.Sdk.PlayerGroups;

public sealed class UnbanFromGroupSharedCommand : GroupSharedCommand
{
    public Guid UnbannedId { get; set; }

    public UnbanFromGroupSharedCommand()
    {
    }

    public UnbanFromGroupSharedCommand(Guid unbannedId, long time) : base(time) => UnbannedId = unbannedId;

    public override void Execute(SharedCommandContext context)
    {
        var group = GroupOf(context);
        var handlerId = group.GetNotificationHandlerId(UnbannedId); // afterwards the ban is gone
        var result = group.Unban(context.SenderId, UnbannedId);
        HandleActionResult(group, MembershipAction.Unban, result, handlerId, context);
    }
}
