namespace Orlend.Sdk.PlayerGroups;

/// <summary>From now on the player hears what is said on the channel.</summary>
public sealed class SubscribeBrokerCommand(Guid brokerId) : ModelCommand
{
    public Guid BrokerId { get; set; } = brokerId;

    public SubscribeBrokerCommand() : this(default) { }

    public override void Execute(ModelCommandContext context) => context.BroxContext.BrokerService.Subscribe(BrokerId);
}
