namespace Orlend.Sdk.PlayerGroups;

/// <summary>Lets the player's own model remember the group that it joined.</summary>
public sealed class GroupJoinedCommand : TrustedCommand
{
    public Guid GroupId { get; set; }

    public ModelRef GroupJoinedHandler { get; set; } = null!;

    public GroupJoinedCommand()
    {
    }

    public GroupJoinedCommand(Guid groupId, ModelRef groupJoinedHandler)
    {
        GroupId = groupId;
        GroupJoinedHandler = groupJoinedHandler;
    }

    public override void Execute(ModelCommandContext context) =>
        ((IGroupJoinedHandler)GroupJoinedHandler.GetObject()!).OnGroupJoined(GroupId);
}
