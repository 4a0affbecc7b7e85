namespace Orlend.Sdk.Pipeline;

/// <summary>Asks for a content document, naming the versions that the device holds.</summary>
public sealed class ContentLoadBuilder : CommandPipelineBuilderBase
{
    public PlatformCommand LoadType { get; set; }

    public Guid TransactionId { get; set; }

    public ContentRequest Request { get; set; } = new();

    public IEnumerable<byte[]> Checksums { get; set; } = [];

    public int MaxCount { get; set; }

    protected override PlatformCommand Kind => LoadType;

    protected override void WriteBody(BroxMessageBuilder frame)
    {
        var checksums = Checksums.ToArray();
        frame.Write(TransactionId).Write(Request.Type).Write(Request.Path).Write(checksums.Length);
        foreach (var checksum in checksums)
            frame.Write(checksum);
        if (MaxCount > 0) frame.Write(MaxCount);
    }
}
