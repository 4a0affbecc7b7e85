/*
 * Builds the shared kick, stamped with the context's time, for GroupActionCommand to publish.
 */
namespace Orlend.Sdk.PlayerGroups.Examples;

public sealed class KickFromGroupCommand : GroupActionCommand
{
    public Guid KickedPlayerId { get; set; }

    protected override GroupSharedCommand CreateSharedCommand(ModelCommandContext context) =>
        new KickFromGroupSharedCommand(KickedPlayerId, context.Time);
}
