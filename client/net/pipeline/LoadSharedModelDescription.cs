namespace Orlend.Sdk.Pipeline;

/// <summary>A shared model as it came from the service.</summary>
sealed class LoadSharedModelDescription(string id, ArraySegment<byte> data) : ILoadSharedModelDescription
{
    public string Id { get; } = id;

    public long Sequence { get; init; }

    public ArraySegment<byte> Data { get; } = data;
}
