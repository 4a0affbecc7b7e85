namespace Orlend.Sdk.PlayerGroups;

/// <summary>Asks for a copy of a group, which then follows all changes.</summary>
public sealed class LoadGroupCommand(Guid groupId) : ModelCommand
{
    public Guid GroupId { get; set; } = groupId;

    public LoadGroupCommand() : this(default) { }

    public override void Execute(ModelCommandContext context) => context.LoadSharedModel(GroupId);
}
