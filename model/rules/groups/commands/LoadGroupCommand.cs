namespace Orlend.Sdk.PlayerGroups;

/// <summary>Asks for a copy of a group, which then follows all changes.</summary>
public sealed class LoadGroupCommand : ModelCommand
{
    public Guid GroupId { get; set; }

    public LoadGroupCommand()
    {
    }

    public LoadGroupCommand(Guid groupId) => GroupId = groupId;

    public override void Execute(ModelCommandContext context) => context.LoadSharedModel(GroupId);
}
