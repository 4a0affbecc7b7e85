namespace Orlend.Sdk.Pipeline;

/// <summary>Asks for a model; the checksum of a cached copy may spare its way.</summary>
public sealed class ModelLoadBuilder : CommandPipelineBuilderBase
{
    /// <summary>Empty for the player's model.</summary>
    public string ModelId { get; set; } = "";

    public byte[]? Checksum { get; set; }

    protected override PlatformCommand Kind => PlatformCommand.LoadModel;

    protected override void WriteBody(BroxMessageBuilder frame)
    {
        frame.Write(ModelId);
        if (Checksum != null) frame.Write(Checksum);
    }
}
