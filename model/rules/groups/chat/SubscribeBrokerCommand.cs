namespace Orlend.Sdk.PlayerGroups;

/// <summary>From now on the player hears what is said on the channel.</summary>
public sealed class SubscribeBrokerCommand : ModelCommand
{
    public Guid BrokerId { get; set; }

    public SubscribeBrokerCommand()
    {
    }

    public SubscribeBrokerCommand(Guid brokerId) => BrokerId = brokerId;

    public override void Execute(ModelCommandContext context) => context.BroxContext.BrokerService.Subscribe(BrokerId);
}
