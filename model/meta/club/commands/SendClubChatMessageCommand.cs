namespace Corvel.Model.Club;

/// <summary>Says something in the club's chat.</summary>
public sealed class SendClubChatMessageCommand : ModelCommand
{
    public const int MaxLength = 1000;

    public Guid ChatBrokerId { get; set; }

    public string Message { get; set; } = "";

    public CorvelLanguageCode LanguageCode { get; set; } = CorvelLanguageCode.en_US;

    public override void Execute(ModelCommandContext context)
    {
        ChatBrokerId.ThrowIfEmpty(nameof(ChatBrokerId));
        var text = Message.Trim();
        if (text.Length is 0 or > MaxLength)
            throw new ArgumentException($"A chat message has 1 to {MaxLength} characters, not {text.Length}.", nameof(Message));
        context.PublishMessage(ChatBrokerId, new ClubChatSharedMessage(context.Time, text, LanguageCode));
    }
}
