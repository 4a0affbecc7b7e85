/*
 * Publishes the shared role change itself, because it names its target GuildId and does not derive
 * from GroupActionCommand.
 */
namespace Orlend.Sdk.PlayerGroups.Examples;

public sealed class ChangeRoleGuildCommand : ModelCommand
{
    public Guid GuildId { get; set; }

    public Guid TargetPlayerId { get; set; }

    public int NewRoleInt { get; set; }

    public override void Execute(ModelCommandContext context) =>
        context.PublishCommand(GuildId, new ChangeRoleGuildSharedCommand(TargetPlayerId, NewRoleInt, context.Time));
}
