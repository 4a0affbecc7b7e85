namespace Orlend.Sdk.PlayerGroups;

using Newtonsoft.Json;

/// <summary>A player in one of the lists of a group.</summary>
public class GroupMemberBase : IEquatable<GroupMemberBase>
{
    [JsonProperty]
    public Guid PublicId { get; protected set; }

    /// <summary>The shared model that hears what others do to this player; empty when nobody listens.</summary>
    [JsonProperty]
    public Guid NotificationHandlerId { get; protected set; }

    public GroupMemberBase()
    {
    }

    public GroupMemberBase(Guid publicId, Guid notificationHandlerId)
    {
        PublicId = publicId;
        NotificationHandlerId = notificationHandlerId;
    }

    /// <summary>Fills a new member from the player's request or invitation; member types add their own fields.</summary>
    public virtual void Create(GroupMemberBase member)
    {
        PublicId = member.PublicId;
        NotificationHandlerId = member.NotificationHandlerId;
    }

    public bool Equals(GroupMemberBase? other) => other is not null && PublicId == other.PublicId;

    public override bool Equals(object? obj) => Equals(obj as GroupMemberBase);

    public override int GetHashCode() => PublicId.GetHashCode();
}
