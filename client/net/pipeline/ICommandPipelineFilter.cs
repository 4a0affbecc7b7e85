namespace Orlend.Sdk.Pipeline;

/// <summary>Sees, and may change, every request before it is framed.</summary>
public interface ICommandPipelineFilter
{
    byte[]? CreateSession(byte[]? deviceToken);

    void Setup(IPipelineOptions options);

    void FilterCommand(CommandBuilder builder);

    void FilterContentLoad(ContentLoadBuilder builder);

    void FilterModelLoad(ModelLoadBuilder builder);

    void FilterDiscovery(DiscoveryBuilder builder);

    void FilterGetDiscoverable(GetDiscoverableBuilder builder);

    void FilterIncomingSharedModel(ModelWrapper model);
}

/// <summary>A shared model as the service sent it.</summary>
public sealed class ModelWrapper(Guid id, byte[] payload)
{
    public Guid Id { get; } = id;

    public byte[] Payload { get; set; } = payload;
}
