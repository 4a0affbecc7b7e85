namespace Corvel.Common;

public sealed partial class ClubController
{
    /// <summary>Listens to the club's chat and brings the last messages.</summary>
    public Task LoadChatAsync() => LoadChatAsync(ChatMessageCount);

    /// <summary>A message has 1 to 1000 characters besides the blanks around it.</summary>
    public void SendChatMessage(string message, CorvelLanguageCode languageCode) => Pipeline.ExecuteCommand(
        new SendClubChatMessageCommand { ChatBrokerId = ChatBrokerId, Message = message, LanguageCode = languageCode });

    protected override ClubChatMessage? ReadMessage(long sequence, Guid senderId, ISharedMessage sharedMessage) => sharedMessage switch
    {
        ClubKickNotificationSharedMessage kick =>
            CreateNotice(sequence, senderId, kick.Time, "Club.Kick.Notification.Message", kick.ClubMemberKickedId),
        ClubLeaderPromotedNotificationChatMessage promotion =>
            CreateNotice(sequence, senderId, promotion.Time, "Club.Kick.Leader.Promoted.Message", promotion.ClubMemberPromoted),
        _ => base.ReadMessage(sequence, senderId, sharedMessage),
    };

    /// <summary>The text names nobody: the row shows who is meant.</summary>
    ClubChatMessage CreateNotice(long sequence, Guid senderId, long time, string textKey, Guid targetId)
    {
        var notice = new ClubChatMessage();
        notice.CreateNotificationMessage(sequence, senderId, time, _localizationProvider.Get(textKey), targetId);
        return notice;
    }

    /// <summary>The club is born with its channel.</summary>
    async Task CreateChatBrokerAsync()
    {
        Pipeline.ExecuteCommand(new CreateMessageBrokerCommand(ChatRequestId));
        await WaitAsync(() => ChatBrokerId != Guid.Empty);
    }
}
