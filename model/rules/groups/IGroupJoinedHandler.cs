namespace Orlend.Sdk.PlayerGroups;

/// <summary>The player's own model, which remembers the group.</summary>
public interface IGroupJoinedHandler
{
    void OnGroupJoined(Guid groupId);
}
