/*
 * Hands the broker id to the context's broker service, and so ends what SubscribeBrokerCommand
 * began with the same id.
 */
namespace Orlend.Sdk.PlayerGroups;

/// <summary>The player stops listening to a channel.</summary>
public sealed class UnsubscribeBrokerCommand(Guid brokerId) : ModelCommand
{
    public Guid BrokerId { get; set; } = brokerId;

    public UnsubscribeBrokerCommand() : this(default) { }

    public override void Execute(ModelCommandContext context) => context.BroxContext.BrokerService.Unsubscribe(BrokerId);
}
