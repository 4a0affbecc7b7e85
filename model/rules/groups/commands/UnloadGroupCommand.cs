namespace Orlend.Sdk.PlayerGroups;

/// <summary>Gives the copy of a group back.</summary>
public sealed class UnloadGroupCommand : ModelCommand
{
    public Guid GroupId { get; set; }

    public UnloadGroupCommand()
    {
    }

    public UnloadGroupCommand(Guid groupId) => GroupId = groupId;

    public override void Execute(ModelCommandContext context) => context.UnloadSharedModel(GroupId);
}
