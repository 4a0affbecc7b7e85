namespace Orlend.Sdk.PlayerGroups;

/// <summary>Gives the copy of a group back.</summary>
public sealed class UnloadGroupCommand(Guid groupId) : ModelCommand
{
    public Guid GroupId { get; set; } = groupId;

    public UnloadGroupCommand() : this(default) { }

    public override void Execute(ModelCommandContext context) => context.UnloadSharedModel(GroupId);
}
