namespace Orlend.Sdk.ModelFramework;

using System.Security;
using Newtonsoft.Json;

/// <summary>
/// A development tool: relays a support command through the player's own inbox. Refused unless the process allows it,
/// and nothing in the game does.
/// </summary>
public sealed class DebugSupportCommandRelayCommand : ModelCommand
{
    const int MaxMessageSize = 1_048_576;

    static bool _allowExecution;

    [JsonProperty("CommandPayload")]
    byte[] _commandPayload = [];

    public DebugSupportCommandRelayCommand() { }

    public DebugSupportCommandRelayCommand(ISupportCommand supportCommand) =>
        _commandPayload = new Serializers.JsonSerializer().SerializeWithType(supportCommand);

    public static void AllowExecution() => _allowExecution = true;

    public static void DisallowExecution() => _allowExecution = false;

    public override void Execute(ModelCommandContext context)
    {
        if (!_allowExecution) throw new SecurityException("DebugSupportCommandRelayCommand has not been enabled!");
        using var builder = BroxMessageBuilder.Package(MaxMessageSize);
        builder.Write((byte)InboxMessageType.TrustedCommand).Write(_commandPayload);
        context.BroxContext.InboxService.Send(builder.BuildCopy());
    }
}
