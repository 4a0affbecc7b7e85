namespace Orlend.Sdk.PlayerGroups.Examples;

using Orlend.Sdk.ModelFramework;

public sealed class KickFromGroupCommand : GroupActionCommand
{
    public Guid KickedPlayerId { get; set; }

    protected override GroupSharedCommand CreateSharedCommand(ModelCommandContext context) =>
        new KickFromGroupSharedCommand(KickedPlayerId, context.Time);
}
