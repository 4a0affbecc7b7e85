/*
 * Builds the shared ban, stamped with the context's time, for GroupActionCommand to publish.
 */
namespace Orlend.Sdk.PlayerGroups.Examples;

public sealed class BanFromGroupCommand : GroupActionCommand
{
    public Guid BannedPlayerId { get; set; }

    protected override GroupSharedCommand CreateSharedCommand(ModelCommandContext context) =>
        new BanFromGroupSharedCommand(BannedPlayerId, context.Time);
}
