namespace Orlend.Sdk.PlayerGroups.Examples;

using Orlend.Sdk.ModelFramework;

public sealed class LeaveGroupCommand : GroupActionCommand
{
    protected override GroupSharedCommand CreateSharedCommand(ModelCommandContext context) =>
        new LeaveGroupSharedCommand(context.Time);
}
