/*
 * Wraps the invited player's data and the member limit in a shared command, which
 * GroupActionCommand publishes to the group.
 */
namespace Orlend.Sdk.PlayerGroups.Examples;

public sealed class InviteToGroupCommand : GroupActionCommand
{
    public GroupMemberBase InvitedPlayer { get; set; } = new();

    public int MaxMembers { get; set; }

    protected override GroupSharedCommand CreateSharedCommand(ModelCommandContext context) =>
        new InviteToGroupSharedCommand(InvitedPlayer, MaxMembers, context.Time);
}
