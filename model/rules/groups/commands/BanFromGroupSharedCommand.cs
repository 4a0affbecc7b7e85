/*
 * Lets the sender ban a player from the group and reports the outcome through HandleActionResult.
 */
namespace Orlend.Sdk.PlayerGroups;

public sealed class BanFromGroupSharedCommand(Guid bannedId, long time) : GroupSharedCommand(time)
{
    public Guid BannedId { get; set; } = bannedId;

    public BanFromGroupSharedCommand() : this(default, 0) { }

    public override void Execute(SharedCommandContext context)
    {
        var group = GroupOf(context);
        var result = group.Ban(context.SenderId, BannedId);
        // Read after the ban, so the id comes from the entry that the group then holds.
        var handlerId = group.GetNotificationHandlerId(BannedId);
        HandleActionResult(group, MembershipAction.Ban, result, handlerId, context);
    }
}
