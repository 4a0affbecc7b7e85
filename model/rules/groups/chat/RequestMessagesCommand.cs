namespace Orlend.Sdk.PlayerGroups;

/// <summary>Asks for what was said on a channel before.</summary>
public sealed class RequestMessagesCommand : ModelCommand
{
    public Guid BrokerId { get; set; }

    public long From { get; set; }

    public long To { get; set; }

    public RequestMessagesCommand()
    {
    }

    public RequestMessagesCommand(Guid brokerId, long from, long to) => (BrokerId, From, To) = (brokerId, from, to);

    public override void Execute(ModelCommandContext context) => context.RequestMessages(BrokerId, From, To);
}
