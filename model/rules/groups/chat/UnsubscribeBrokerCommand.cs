namespace Orlend.Sdk.PlayerGroups;

/// <summary>The player stops listening to a channel.</summary>
public sealed class UnsubscribeBrokerCommand : ModelCommand
{
    public Guid BrokerId { get; set; }

    public UnsubscribeBrokerCommand()
    {
    }

    public UnsubscribeBrokerCommand(Guid brokerId) => BrokerId = brokerId;

    public override void Execute(ModelCommandContext context) => context.BroxContext.BrokerService.Unsubscribe(BrokerId);
}
