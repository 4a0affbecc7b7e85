namespace Orlend.Sdk.PlayerGroups;

/// <summary>Opens a new channel. The player hears its id together with the request id.</summary>
public sealed class CreateMessageBrokerCommand(long requestId) : ModelCommand
{
    public long RequestId { get; set; } = requestId;

    public CreateMessageBrokerCommand() : this(0) { }

    public override void Execute(ModelCommandContext context) => context.BroxContext.BrokerService.CreateAndSubscribe(RequestId);
}
