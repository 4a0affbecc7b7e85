/*
 * Passes the channel id and both bounds on to the context as they stand. The parameterless
 * constructor leaves an empty id and zero bounds, to be set afterwards.
 */
namespace Orlend.Sdk.PlayerGroups;

/// <summary>Asks for what was said on a channel before.</summary>
public sealed class RequestMessagesCommand(Guid brokerId, long from, long to) : ModelCommand
{
    public Guid BrokerId { get; set; } = brokerId;

    public long From { get; set; } = from;

    public long To { get; set; } = to;

    public RequestMessagesCommand() : this(default, 0, 0) { }

    public override void Execute(ModelCommandContext context) => context.RequestMessages(BrokerId, From, To);
}
