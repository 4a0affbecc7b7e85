/*
 * Builds the shared rejection of a join request, stamped with the context's time, for
 * GroupActionCommand to publish.
 */
namespace Orlend.Sdk.PlayerGroups.Examples;

public sealed class RejectJoinGroupCommand : GroupActionCommand
{
    public Guid RejectedPlayerId { get; set; }

    protected override GroupSharedCommand CreateSharedCommand(ModelCommandContext context) =>
        new RejectJoinGroupSharedCommand(RejectedPlayerId, context.Time);
}
