namespace Orlend.Sdk.PlayerGroups;

/// <summary>A chat message as the device keeps it. The latest comes last.</summary>
public class GuildChatMessage : IComparable<GuildChatMessage>
{
    /// <summary>Its number on the channel.</summary>
    public long Sequence { get; protected set; }

    public Guid SenderId { get; protected set; }

    public long Time { get; protected set; }

    public string Message { get; set; } = "";

    public virtual void Create(long sequence, Guid senderId, GuildChatSharedMessage sharedMessage) =>
        (Sequence, SenderId, Time, Message) = (sequence, senderId, sharedMessage.Time, sharedMessage.Message);

    public int CompareTo(GuildChatMessage? other) => other is null ? 1 : Sequence.CompareTo(other.Sequence);
}
