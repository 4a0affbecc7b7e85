namespace Orlend.Sdk.PlayerGroups.Examples;

/// <summary>The example guild as a player uses it.</summary>
public sealed class BasicGuildController : GuildControllerBase<BasicGuildSharedModel, GuildChatMessage>
{
    /// <summary>Opens the chat first, so that the guild is born with it.</summary>
    public async Task<BasicGuildSharedModel> CreateGuildAsync(bool isOpen, string name, string description)
    {
        Pipeline.ExecuteCommand(new CreateMessageBrokerCommand(ChatRequestId));
        await WaitAsync(() => ChatBrokerId != Guid.Empty);
        return await CreateAsync(new CreateBasicGuildCommand
        {
            IsOpen = isOpen, Name = name, Description = description, ChatBrokerId = ChatBrokerId,
        });
    }
}
