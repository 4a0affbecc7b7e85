namespace Corvel.Common;

/// <summary>A line of the club's chat: what somebody said, or a notice.</summary>
public sealed class ClubChatMessage : GuildChatMessage, IViewModel
{
    // --- What the screen finds out ---

    public bool IsMine { get; set; }

    public bool ShowTimestamp { get; set; }

    /// <summary>Whether the line shows who said it.</summary>
    public bool ShowSenderInfo { get; set; }

    public bool IsBlockedMessage { get; set; }

    // --- What came over the channel ---

    /// <summary>Nobody said it: somebody was sent away, or leads the club now.</summary>
    public bool IsNotification { get; private set; }

    /// <summary>Whom a notice is about.</summary>
    public Guid NotificationTargetId { get; private set; }

    public CorvelLanguageCode LanguageCode { get; private set; } = CorvelLanguageCode.en_US;

    public bool IsOtherChatMessage => !IsMine && !IsNotification && !IsBlockedMessage;

    public TextWithLocale MessageWithLocale => new(Message, LanguageCode);

    public override void Create(long sequence, Guid senderId, GuildChatSharedMessage sharedMessage)
    {
        base.Create(sequence, senderId, sharedMessage);
        if (sharedMessage is ClubChatSharedMessage clubMessage) LanguageCode = clubMessage.LanguageCode;
    }

    public void CreateNotificationMessage(long sequence, Guid senderId, long time, string message, Guid notificationTargetId)
    {
        (Sequence, SenderId, Time, Message) = (sequence, senderId, time, message);
        (NotificationTargetId, IsNotification) = (notificationTargetId, true);
    }
}
