/*
 * Asks to join as the context's own player, with an empty notification handler id in the member
 * data.
 */
namespace Orlend.Sdk.PlayerGroups.Examples;

public sealed class RequestJoinGroupCommand : GroupActionCommand
{
    public int MaxMembers { get; set; }

    protected override GroupSharedCommand CreateSharedCommand(ModelCommandContext context) =>
        new RequestJoinGroupSharedCommand(new(context.PublicId, Guid.Empty), MaxMembers, context.Time);
}
