/*
 * Builds the shared lifting of a ban, stamped with the context's time, for GroupActionCommand to
 * publish.
 */
namespace Orlend.Sdk.PlayerGroups.Examples;

public sealed class UnbanFromGroupCommand : GroupActionCommand
{
    public Guid UnbannedPlayerId { get; set; }

    protected override GroupSharedCommand CreateSharedCommand(ModelCommandContext context) =>
        new UnbanFromGroupSharedCommand(UnbannedPlayerId, context.Time);
}
