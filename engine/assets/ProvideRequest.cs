namespace Corvel.Engine;

/// <summary>What a provider is asked to fetch, and the way to answer.</summary>
public sealed class ProvideRequest
{
    readonly AssetOperation operation;

    internal ProvideRequest(AssetOperation operation, AssetLocation location, Type type)
    {
        this.operation = operation;
        Location = location;
        Type = type;
    }

    public AssetLocation Location { get; }
    public Type Type { get; }

    /// <summary>What was fetched first, in the order of the location's dependencies.</summary>
    public IEnumerable<object?> Dependencies => operation.Parts.Select(part => part.Result);

    /// <summary>Where to fetch it, after the game has had its say.</summary>
    public string Url => Assets.ResolveId(Location);

    public void Report(long bytes, long totalBytes) => (operation.Bytes, operation.TotalBytes) = (bytes, totalBytes);

    public void Complete(object asset) => operation.Complete(asset);

    public void Fail(Exception error) => operation.Fail(error);
}
