/*
 * Joins as the context's own player. The null handler means that no GroupJoinedCommand follows a
 * success.
 */
namespace Orlend.Sdk.PlayerGroups.Examples;

public sealed class JoinGroupCommand : GroupActionCommand
{
    public int MaxMembers { get; set; }

    public Guid NotificationHandlerId { get; set; }

    protected override GroupSharedCommand CreateSharedCommand(ModelCommandContext context) =>
        new JoinGroupSharedCommand(new(context.PublicId, NotificationHandlerId), MaxMembers, null, context.Time);
}
