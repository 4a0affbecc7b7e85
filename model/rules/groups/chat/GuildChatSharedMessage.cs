namespace Orlend.Sdk.PlayerGroups;

/// <summary>A chat message as it is published; games add kinds of their own.</summary>
public class GuildChatSharedMessage : ISharedMessage
{
    /// <summary>When it was sent, in Unix milliseconds.</summary>
    public long Time { get; set; }

    public string Message { get; set; } = "";

    public GuildChatSharedMessage()
    {
    }

    public GuildChatSharedMessage(long time, string message) => (Time, Message) = (time, message);
}
