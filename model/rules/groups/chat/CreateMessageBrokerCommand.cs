namespace Orlend.Sdk.PlayerGroups;

/// <summary>Opens a new channel. The player hears its id together with the request id.</summary>
public sealed class CreateMessageBrokerCommand : ModelCommand
{
    public long RequestId { get; set; }

    public CreateMessageBrokerCommand()
    {
    }

    public CreateMessageBrokerCommand(long requestId) => RequestId = requestId;

    public override void Execute(ModelCommandContext context) => context.BroxContext.BrokerService.CreateAndSubscribe(RequestId);
}
