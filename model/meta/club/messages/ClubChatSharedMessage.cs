namespace Corvel.Model.Club.ClubMessages;

/// <summary>What a member says in the club's chat.</summary>
public sealed class ClubChatSharedMessage : GuildChatSharedMessage
{
    public CorvelLanguageCode LanguageCode { get; set; } = CorvelLanguageCode.en_US;

    public ClubChatSharedMessage()
    {
    }

    public ClubChatSharedMessage(long time, string message, CorvelLanguageCode languageCode) : base(time, message) =>
        LanguageCode = languageCode;
}
