namespace Orlend.Sdk.PlayerGroups;

public sealed class BanFromGroupSharedCommand : GroupSharedCommand
{
    public Guid BannedId { get; set; }

    public BanFromGroupSharedCommand()
    {
    }

    public BanFromGroupSharedCommand(Guid bannedId, long time) : base(time) => BannedId = bannedId;

    public override void Execute(SharedCommandContext context)
    {
        var group = GroupOf(context);
        var result = group.Ban(context.SenderId, BannedId);
        var handlerId = group.GetNotificationHandlerId(BannedId);
        HandleActionResult(group, MembershipAction.Ban, result, handlerId, context);
    }
}
