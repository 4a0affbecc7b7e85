namespace Orlend.Sdk.PlayerGroups.Examples;

/// <summary>A player's wish about a group; it takes effect when every copy of the group has executed its shared command.</summary>
public abstract class GroupActionCommand : ModelCommand
{
    public Guid GroupId { get; set; }

    public sealed override void Execute(ModelCommandContext context) => context.PublishCommand(GroupId, CreateSharedCommand(context));

    protected abstract GroupSharedCommand CreateSharedCommand(ModelCommandContext context);
}
