namespace Orlend.Sdk.PlayerGroups;

public delegate void ChatMessageDelegate<in TChatMessage>(Guid brokerId, TChatMessage message);

/// <summary>A guild with its chat.</summary>
public class GuildControllerBase<TModel, TChatMessage> : GroupControllerBase<TModel>
    where TModel : SharedModel, IGuildSharedModel
    where TChatMessage : GuildChatMessage, new()
{
    /// <summary>Marks the channel that is made for a chat before its guild exists.</summary>
    protected const long ChatRequestId = 1234;

    readonly List<TChatMessage> _chatMessages = [];
    long _chatSequence;

    public event ChatMessageDelegate<TChatMessage> OnChatMessage = delegate { };

    /// <summary>The channel that the player listens to; empty for none.</summary>
    public Guid ChatBrokerId { get; private set; }

    /// <summary>In the order in which they were sent.</summary>
    public IReadOnlyList<TChatMessage> ChatMessages => _chatMessages;

    public override void Initialize(CommandPipeline pipeline, CancellationToken cancellationToken)
    {
        base.Initialize(pipeline, cancellationToken);
        pipeline.OnSubscribeBroker += OnSubscribeBroker;
        pipeline.OnSharedMessage += OnSharedMessage;
    }

    public override void Dispose()
    {
        base.Dispose();
        if (Pipeline is null) return;
        Pipeline.OnSubscribeBroker -= OnSubscribeBroker;
        Pipeline.OnSharedMessage -= OnSharedMessage;
    }

    /// <summary>Listens to the guild's chat and fetches the latest messages. Whoever is no member any more gets none.</summary>
    public Task<IReadOnlyList<TChatMessage>> LoadChatAsync(long messageCount) => OneAtATime(async () =>
    {
        var guild = SharedModel ?? throw new InvalidOperationException("Group not loaded");
        var isRefused = false;
        ForgetChat();
        Pipeline.OnUnsubscribeBroker += Refuse;
        try
        {
            Pipeline.ExecuteCommand(new SubscribeBrokerCommand(guild.ChatBrokerId));
            await WaitAsync(() => isRefused || ChatBrokerId != Guid.Empty);

            var (from, to) = (System.Math.Max(_chatSequence - messageCount, 0), _chatSequence);
            if (to > from && !isRefused)
            {
                Pipeline.ExecuteCommand(new RequestMessagesCommand(ChatBrokerId, from, to));
                // What is said meanwhile is no part of what was asked for.
                await WaitAsync(() => isRefused || _chatMessages.Count(message => message.Sequence <= to) >= to - from);
            }
            return ChatMessages;
        }
        finally
        {
            Pipeline.OnUnsubscribeBroker -= Refuse;
        }

        void Refuse(Guid id) => isRefused |= id == guild.ChatBrokerId;
    });

    public void UnloadChat()
    {
        if (ChatBrokerId == Guid.Empty) return;
        Pipeline.ExecuteCommand(new UnsubscribeBrokerCommand(ChatBrokerId));
        ForgetChat();
    }

    /// <summary>Puts a message in its place; one that came already is ignored.</summary>
    protected void AddChatMessage(TChatMessage message)
    {
        var place = _chatMessages.BinarySearch(message);
        if (place >= 0) return;
        _chatMessages.Insert(~place, message);
        OnChatMessage(ChatBrokerId, message);
    }

    /// <summary>What the chat shows of a message; none for one that is not meant for it.</summary>
    protected virtual TChatMessage? ReadMessage(long sequence, Guid senderId, ISharedMessage sharedMessage)
    {
        if (sharedMessage is not GuildChatSharedMessage chatMessage) return null;
        var message = new TChatMessage();
        message.Create(sequence, senderId, chatMessage);
        return message;
    }

    void ForgetChat()
    {
        ChatBrokerId = Guid.Empty;
        _chatMessages.Clear();
    }

    void OnSubscribeBroker(Guid id, long brokerSequence, long requestId)
    {
        if (SharedModel?.ChatBrokerId == id || requestId == ChatRequestId)
            (ChatBrokerId, _chatSequence) = (id, brokerSequence);
    }

    void OnSharedMessage(Guid brokerId, long sequence, Guid senderId, ISharedMessage sharedMessage)
    {
        if (brokerId == ChatBrokerId && ReadMessage(sequence, senderId, sharedMessage) is { } message)
            AddChatMessage(message);
    }
}
