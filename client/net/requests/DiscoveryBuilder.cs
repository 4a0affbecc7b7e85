namespace Orlend.Sdk.Pipeline;

/// <summary>Asks for the records that a named query finds.</summary>
public sealed class DiscoveryBuilder(ISerializer serializer) : CommandPipelineBuilderBase
{
    public Guid TransactionId { get; set; } = Guid.NewGuid();

    public string TypeName { get; set; } = "";

    public string QueryName { get; set; } = "";

    public Dictionary<string, object?> Params { get; set; } = [];

    public ContentRequest Request { get; set; } = new();

    protected override PlatformCommand Kind => PlatformCommand.DiscoverV4;

    protected override void WriteBody(BroxMessageBuilder frame) =>
        frame.Write(TransactionId).Write(TypeName).Write(QueryName).Write(serializer.Serialize(Params));
}

/// <summary>Asks for records by their ids.</summary>
public sealed class GetDiscoverableBuilder(Guid transactionId) : CommandPipelineBuilderBase
{
    public Guid TransactionId { get; } = transactionId;

    public ContentRequest Request { get; set; } = new();

    public string[] Ids { get; set; } = [];

    protected override PlatformCommand Kind => PlatformCommand.GetDiscoverableV3;

    protected override void WriteBody(BroxMessageBuilder frame) => frame.Write(TransactionId).Write(Request.Type).Write(Ids);
}
