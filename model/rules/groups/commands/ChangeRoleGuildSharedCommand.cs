/*
 * Changes the role of a guild member. The role travels as a number, because IGuildSharedModel
 * knows no role type.
 */
namespace Orlend.Sdk.PlayerGroups;

public sealed class ChangeRoleGuildSharedCommand(Guid targetId, int newRoleInt, long time) : GroupSharedCommand(time)
{
    public Guid TargetId { get; set; } = targetId;

    public int NewRoleInt { get; set; } = newRoleInt;

    public ChangeRoleGuildSharedCommand() : this(default, 0, 0) { }

    public override void Execute(SharedCommandContext context)
    {
        var guild = (IGuildSharedModel)context.SharedModel;
        var result = guild.ChangeRole(context.SenderId, TargetId, NewRoleInt);
        // The empty handler id ends SendMembershipNotification early, so no notification goes out.
        HandleActionResult(guild, MembershipAction.ChangeRole, result, Guid.Empty, context);
    }
}
