/*
 * Turns the accepted player's id and the member limit into a shared command, which
 * GroupActionCommand publishes to the group.
 */
namespace Orlend.Sdk.PlayerGroups.Examples;

public sealed class AcceptJoinGroupCommand : GroupActionCommand
{
    public Guid AcceptedPlayerId { get; set; }

    public int MaxMembers { get; set; }

    protected override GroupSharedCommand CreateSharedCommand(ModelCommandContext context) =>
        new AcceptJoinGroupSharedCommand(AcceptedPlayerId, MaxMembers, context.Time);
}
