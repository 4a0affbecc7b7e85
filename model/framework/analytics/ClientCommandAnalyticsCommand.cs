namespace Orlend.Sdk.ModelFramework;

/// <summary>Reports to analytics what the player did on a screen; changes no model.</summary>
public sealed class ClientCommandAnalyticsCommand(string type, string data) : ModelCommand
{
    public string? Type { get; set; } = type;

    public string? Data { get; set; } = data;

    public ClientCommandAnalyticsCommand() : this(null!, null!) { }

    public override void Execute(ModelCommandContext context)
    {
        var record = context.AnalyticsManager.Analytics;
        record.RecordField("CustomEventType", "ClientCommand");
        record.RecordField("CommandType", Type);
        record.RecordField("CommandData", Data);
    }
}
