/*
 * Publishes the text on the guild's chat channel as a GuildChatSharedMessage, stamped with the
 * context's time.
 */
namespace Orlend.Sdk.PlayerGroups.Examples;

public sealed class SendGuildChatMessageCommand : ModelCommand
{
    public Guid ChatBrokerId { get; set; }

    public string Message { get; set; } = "";

    public override void Execute(ModelCommandContext context) =>
        context.PublishMessage(ChatBrokerId, new GuildChatSharedMessage(context.Time, Message));
}
