namespace Orlend.Sdk.PlayerGroups.Examples;

using Orlend.Sdk.ModelFramework;

public sealed class InviteToGroupCommand : GroupActionCommand
{
    public GroupMemberBase InvitedPlayer { get; set; } = new();

    public int MaxMembers { get; set; }

    protected override GroupSharedCommand CreateSharedCommand(ModelCommandContext context) =>
        new InviteToGroupSharedCommand(InvitedPlayer, MaxMembers, context.Time);
}
