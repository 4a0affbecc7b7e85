namespace Orlend.Sdk.PlayerGroups;

public sealed class KickFromGroupSharedCommand : GroupSharedCommand
{
    public Guid KickedId { get; set; }

    public KickFromGroupSharedCommand()
    {
    }

    public KickFromGroupSharedCommand(Guid kickedId, long time) : base(time) => KickedId = kickedId;

    public override void Execute(SharedCommandContext context)
    {
        var group = GroupOf(context);
        var handlerId = group.GetNotificationHandlerId(KickedId); // afterwards the member is gone
        var result = group.Kick(context.SenderId, KickedId);
        HandleActionResult(group, MembershipAction.Kick, result, handlerId, context);
    }
}
