namespace Orlend.Sdk.ModelFramework;

/// <summary>Reports to analytics what the player did on a screen; changes no model.</summary>
public sealed class ClientCommandAnalyticsCommand : ModelCommand
{
    public string? Type { get; set; }

    public string? Data { get; set; }

    public ClientCommandAnalyticsCommand()
    {
    }

    public ClientCommandAnalyticsCommand(string type, string data)
    {
        Type = type;
        Data = data;
    }

    public override void Execute(ModelCommandContext context)
    {
        var record = context.AnalyticsManager.Analytics;
        record.RecordField("CustomEventType", "ClientCommand");
        record.RecordField("CommandType", Type);
        record.RecordField("CommandData", Data);
    }
}
