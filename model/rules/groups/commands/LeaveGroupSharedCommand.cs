namespace Orlend.Sdk.PlayerGroups;

public sealed class LeaveGroupSharedCommand : GroupSharedCommand
{
    public LeaveGroupSharedCommand()
    {
    }

    public LeaveGroupSharedCommand(long time) : base(time)
    {
    }

    public override void Execute(SharedCommandContext context)
    {
        var group = GroupOf(context);
        var result = group.Leave(context.SenderId);
        HandleActionResult(group, MembershipAction.Leave, result, Guid.Empty, context);
    }
}
