/*
 * Needs only the time, since the sender is the one leaving.
 */
namespace Orlend.Sdk.PlayerGroups.Examples;

public sealed class LeaveGroupCommand : GroupActionCommand
{
    protected override GroupSharedCommand CreateSharedCommand(ModelCommandContext context) =>
        new LeaveGroupSharedCommand(context.Time);
}
