namespace Orlend.Sdk.PlayerGroups;

public sealed class AcceptJoinGroupSharedCommand : GroupSharedCommand
{
    public Guid AcceptedId { get; set; }

    public int MaxMembers { get; set; }

    public AcceptJoinGroupSharedCommand()
    {
    }

    public AcceptJoinGroupSharedCommand(Guid acceptedId, int maxMembers, long time) : base(time)
    {
        AcceptedId = acceptedId;
        MaxMembers = maxMembers;
    }

    public override void Execute(SharedCommandContext context)
    {
        var group = GroupOf(context);
        var result = group.AcceptJoin(context.SenderId, AcceptedId, MaxMembers);
        HandleActionResult(
            group, MembershipAction.AcceptJoin, result, group.GetNotificationHandlerId(AcceptedId), context);
    }
}
