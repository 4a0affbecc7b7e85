namespace Orlend.Sdk.PlayerGroups;

/// <summary>Lets the player's own model remember the group that it joined.</summary>
public sealed class GroupJoinedCommand(Guid groupId, ModelRef groupJoinedHandler) : TrustedCommand
{
    public Guid GroupId { get; set; } = groupId;

    public ModelRef GroupJoinedHandler { get; set; } = groupJoinedHandler;

    public GroupJoinedCommand() : this(default, null!) { }

    public override void Execute(ModelCommandContext context) =>
        ((IGroupJoinedHandler)GroupJoinedHandler.GetObject()!).OnGroupJoined(GroupId);
}
